/*
 * Drives the hub camera inside bounds set by the test and checks where it stops, when it reports
 * the end of a move and how a zoom widens its reach. The fixture builds the camera, gives it
 * bounds from -30 to 30 and runs one frame; the tests then move it and let frames pass. Notices
 * write into one string, which shows both their order and their number.
 */
#include <gmock/gmock.h>

#include "engine/content/FieldReader.h"
#include "game/HubArea/View/CameraMove.h"
#include "tests/engine/Stage.h"

using HubArea::CameraMove;

namespace {

struct HubCameraTest : testing::Test {
    CameraMove& camera = MakeCamera();
    std::string told;

    HubCameraTest() {
        LimitTo(-30, 30);
        tests::RunFrames(1);
    }

    static CameraMove& MakeCamera() {
        engine::Object& object = engine::Object::Create("camera");
        // The object stays off until LimitTo has handed over the bounds, so the component has its
        // camera field and its bounds before it first becomes active.
        object.SetActive(false);
        object.Add<engine::Camera>();
        auto& made = object.Add<CameraMove>();
        engine::FieldReader("camera", "", &object)
            .ReadFields(engine::ParseJson(R"({ "camera": "." })"), made);
        return made;
    }

    // Can be called again later in a test: the new bounds replace the old ones and take effect at
    // once through UpdateCameraBounds.
    void LimitTo(float left, float right) {
        auto bounds = std::make_shared<HubArea::HubCameraBoundsData>();
        bounds->cameraBoundXLeft = left;
        bounds->cameraBoundXRight = right;
        camera.Init(bounds);
        camera.Owner().SetActive(true);
        camera.UpdateCameraBounds();
    }

    CameraMove::Notice Tell(const std::string& word) {
        return {&camera, [this, word] { told += word + " "; }};
    }
    float X() const { return camera.GetCameraPos().x; }
};

}  // namespace

TEST_F(HubCameraTest, StopsWhereTheAreaEnds) {
    camera.TryUpdateCameraPos(100);
    const float end = X();
    // The camera stops before 30 because its view, not its centre, has to stay inside the bounds.
    EXPECT_GT(end, 15);
    EXPECT_LT(end, 30);
    camera.isLocked = true;
    camera.TryUpdateCameraPos(-5);
    EXPECT_EQ(X(), end);
    // The lock holds back TryUpdateCameraPos but not a move that was asked for. Its goal of -100
    // is cut to the left end, which mirrors the right one.
    camera.MoveCameraToX(-100);
    tests::RunSeconds(5);
    EXPECT_NEAR(X(), -end, 0.001f);

    camera.isLocked = false;
    LimitTo(2, 6);  // less than it sees
    // Bounds narrower than the view leave no room to move, so the camera stays in their middle, (2
    // + 6) / 2 = 4.
    EXPECT_FLOAT_EQ(X(), 4);
    camera.TryUpdateCameraPos(3);
    EXPECT_FLOAT_EQ(X(), 4);
}

TEST_F(HubCameraTest, TellsTheEndOfEachMoveOnce) {
    camera.MoveCameraToX(0, Tell("there"));
    // The camera is already at 0, so the notice comes within the call, before a frame has passed.
    EXPECT_EQ(told, "there ");
    camera.MoveCameraToX(15, Tell("right"));
    tests::RunSeconds(0.5f);
    const float onItsWay = X();
    EXPECT_GT(onItsWay, 1);
    camera.MoveCameraToX(0, Tell("back"));
    // A new move ends the running one and sends its notice at once, although 15 was not reached.
    // Whoever waits for a notice can't take it as a sign of arrival. The camera goes on from where
    // it is, without a jump.
    EXPECT_EQ(told, "there right ");
    EXPECT_EQ(X(), onItsWay);
    tests::RunSeconds(2);
    EXPECT_EQ(told, "there right back ");
    EXPECT_NEAR(X(), 0, 0.001f);
}

TEST_F(HubCameraTest, ComesCloserToWhatIsBeyondItsUsualEnd) {
    camera.TryUpdateCameraPos(100);
    const float usualEnd = X();
    camera.TryUpdateCameraPos(-5);

    camera.isLocked = true;
    // At a zoom of 1.5 the view is narrower, so its centre may go 2 units past the usual end
    // without showing what lies outside.
    camera.MoveAndZoom(usualEnd + 2, 1.5f, -2, Tell("there"));
    tests::RunSeconds(2);
    EXPECT_EQ(told, "there ");
    EXPECT_NEAR(X(), usualEnd + 2, 0.001f);
    EXPECT_NEAR(camera.GetCameraPos().y, -2, 0.001f);

    camera.isLocked = false;
    // Zooming back out widens the view again, which has to push the camera back to its usual end
    // and to height 0.
    camera.Zoom(1, 0, {}, Tell("far"));
    tests::RunSeconds(1);
    EXPECT_EQ(told, "there far ");
    EXPECT_NEAR(X(), usualEnd, 0.01f);
    EXPECT_NEAR(camera.GetCameraPos().y, 0, 0.001f);
    EXPECT_NEAR(camera.GetCamera().fieldOfView, 50, 0.001f);
}

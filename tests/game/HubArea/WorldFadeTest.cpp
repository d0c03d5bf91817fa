/*
 * Dims the scene with a fade and checks what stays in front of it and what a finger can still hit.
 * ShowExcept lifts the chosen objects by their sorting order and gives those of the call before
 * their own order back. Hidden tells whoever dimmed the scene that this has ended, be it through
 * Hide or because another call took over.
 */
#include <gmock/gmock.h>

#include "engine/content/FieldReader.h"
#include "engine/draw/SpriteRenderer.h"
#include "game/HubArea/Things/RenderedObjectBase.h"
#include "game/HubArea/View/WorldFade.h"
#include "tests/engine/Stage.h"

using HubArea::RenderedObjectBase;
using HubArea::WorldFade;

namespace {

// The renderer is added before the fields are read, since a dot in them refers to the object
// itself. It is returned still inactive.
template <class T>
T& Make(const char* name, const char* fields, float z) {
    engine::Object& object = engine::Object::Create(name);
    object.SetActive(false);
    object.Add<engine::SpriteRenderer>();
    object.GetTransform().SetPosition({0, 0, z});
    T& made = object.Add<T>();
    engine::FieldReader(name, "", &object).ReadFields(engine::ParseJson(fields), made);
    return made;
}

RenderedObjectBase& MakeToy(int order, float z) {
    auto& toy = Make<RenderedObjectBase>(
        "toy", R"({ "rendererData": { "renderer": ".", "sortingGroup": null } })", z);
    toy.SetSortingOrder(order);
    return toy;
}

}  // namespace

TEST(WorldFade, LiftsWhatThePlayerShallLookAt) {
    auto& fade = Make<WorldFade>("fade", R"({ "fadeRenderer": "." })", 10);
    // The fade is at z = 10, so one toy lies on either side of it.
    RenderedObjectBase& near = MakeToy(0, 8);
    RenderedObjectBase& far = MakeToy(1, 12);
    EXPECT_TRUE(fade.CanHit(far.GetTransform()));

    // The null entry is skipped, and the double one must not make the fade take 3 for the toy's
    // own order, which has to be 1 again further down.
    fade.ShowExcept({&far, nullptr, &far}).PlayAlphaAnimation();
    EXPECT_EQ(far.SortingOrder(), 3);
    EXPECT_TRUE(fade.CanHit(far.GetTransform()));
    EXPECT_FALSE(fade.CanHit(near.GetTransform()));

    // Makes the toy reachable without lifting it, so its order stays 0.
    fade.LetFingersReach({&near});
    EXPECT_TRUE(fade.CanHit(near.GetTransform()));
    EXPECT_EQ(near.SortingOrder(), 0);

    fade.ShowExcept({&near});
    EXPECT_EQ(far.SortingOrder(), 1);
    // Goes from 0 to 3, as the other went from 1 to 3: the lifted order doesn't depend on the
    // toy's own.
    EXPECT_EQ(near.SortingOrder(), 3);
    fade.ShowExcept({});
    EXPECT_EQ(near.SortingOrder(), 0);
    // What LetFingersReach allowed outlasts the later calls, while the far toy was reachable only
    // as long as it was lifted.
    EXPECT_TRUE(fade.CanHit(near.GetTransform()));
    EXPECT_FALSE(fade.CanHit(far.GetTransform()));

    int timesHidden = 0;
    fade.Hidden.Subscribe(&fade, [&] { ++timesHidden; });
    fade.ShowExcept({&near});
    EXPECT_EQ(timesHidden, 1) << "whoever has dimmed the world so far must know";
    fade.Hide();
    EXPECT_EQ(timesHidden, 2);
    EXPECT_TRUE(fade.CanHit(far.GetTransform())) << "a finger needn't wait until it has faded away";
    tests::RunSeconds(0.5f);
    EXPECT_FALSE(fade.IsVisible());
    // The fade is already gone, so a second Hide reports nothing.
    fade.Hide();
    EXPECT_EQ(timesHidden, 2);
}

TEST(WorldFade, ComesBackWhileItFadesAway) {
    auto& fade = Make<WorldFade>("fade", R"({ "fadeRenderer": "." })", 10);
    fade.Show().PlayAlphaAnimation();
    tests::RunSeconds(0.5f);
    EXPECT_FLOAT_EQ(fade.Get<engine::SpriteRenderer>()->color.a, 0.5f);
    // The fade needs less than the second that follows to vanish. If Show didn't cancel the one
    // under way, its end would switch the fade off again.
    fade.Hide();
    tests::RunSeconds(0.1f);
    fade.Show();
    tests::RunSeconds(1);
    EXPECT_TRUE(fade.IsVisible());
}

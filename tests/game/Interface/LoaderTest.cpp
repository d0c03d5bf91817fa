/*
 * Checks that the loader still brings up its bar when the skeleton and the sound of its greeting
 * are empty.
 */
#include "game/Intro/Loader.h"

#include "engine/content/FieldReader.h"
#include "engine/sound/Sound.h"
#include "tests/game/Interface/InterfaceStage.h"

class LoaderTest : public tests::InterfaceStage {};

TEST_F(LoaderTest, GoesOnWithoutAGreetingThatIsMissing) {
    // The stage does not register the engine's sound types, and the template needs AudioSource.
    engine::Sound::Register();
    Write(content / "Greeting.template.json", R"({
        "rect": {}, "active": false, "SkeletonGraphic": {}, "AudioSource": {},
        "children": [{ "name": "bar", "rect": {}, "Image": {} }] })");
    engine::Object& object = engine::Assets::Open<engine::Template>("Greeting")->Copy(canvas);
    engine::FieldReader("test", "", &object)
        .ReadFields(
            engine::ParseJson(R"({ "introSkeleton": ".", "startAnimation": "Start", "idleAnimation": "Idle",
                                           "jingle": ".", "barHolder": "bar", "barFill": "bar" })"),
            object.Add<Intro::Loader>());
    // The template starts inactive, so the loader wakes only now, with its fields already read.
    object.SetActive(true);
    EXPECT_TRUE(object.FindChild("bar")->IsActive());
}

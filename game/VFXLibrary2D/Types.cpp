/*
 * Registers the sprite sheet component with the engine under "VFXLibrary2D".
 */
#include "game/VFXLibrary2D/Types.h"

#include "engine/content/Types.h"
#include "game/VFXLibrary2D/SpriteSheetAnimation.h"

void VFXLibrary2D::RegisterTypes() {
    engine::Types::Register<SpriteSheetAnimation>("VFXLibrary2D");
}

/*
 * Names the content bundles by number and by text. The loader keys its map by the member and
 * passes the member's name to the asset delivery, so renaming a member changes which bundle is
 * requested.
 */
#pragma once

#include "engine/base/Enums.h"

namespace AssetBundles {

/// The bundles of the game's content. Each is asked for by the name of its member.
enum class AssetBundleType {
    materials = 0,
    sprite_atlases = 1,
    // The value 2 is not taken. As each number is written out, a member can be added or removed
    // without shifting the others.
    fx_sprites = 3,
    claw_shared_data = 4,
    claw_shared_sprites = 5,
    claw_game_sprites = 6,
    claw_game_backgrounds = 7,
    claw_game_soundtracks = 8,
    claw_game_spawnables = 9,
    claw_game_ui = 10,
    home_shared_sprites = 11,
    yard_shared_sprites = 12,
    beach_shared_sprites = 13,
    japan_shared_sprites = 14,
    items_shared_sprites = 15,
    skeleton_animations = 16,
    hub_decorations = 17,
    hub_decorations_sprites = 18,
    spine_character_sprites = 19,
    dress_up_items_sprites = 20,
    dress_up_items_data = 21,
    dress_up_backgrounds = 22,
    materials_with_textures = 23,
};
// Repeats the members as names for NameOf; a new member belongs in both lists.
ENUM_NAMES(AssetBundleType, materials, sprite_atlases, fx_sprites, claw_shared_data, claw_shared_sprites,
           claw_game_sprites, claw_game_backgrounds, claw_game_soundtracks, claw_game_spawnables,
           claw_game_ui, home_shared_sprites, yard_shared_sprites, beach_shared_sprites, japan_shared_sprites,
           items_shared_sprites, skeleton_animations, hub_decorations, hub_decorations_sprites,
           spine_character_sprites, dress_up_items_sprites, dress_up_items_data, dress_up_backgrounds,
           materials_with_textures)

}  // namespace AssetBundles

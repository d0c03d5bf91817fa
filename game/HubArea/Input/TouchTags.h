#pragma once

#include "engine/colliders/Colliders.h"

/// The kinds of things that fingers find in the hub: the layer of their collider and the tag of their object.
namespace HubArea::TouchTags {

using engine::ColliderFilter;
using engine::CollisionLayer;

inline constexpr ColliderFilter CHARACTER{CollisionLayer::Chars, "Character"};  // pets and their capsules
inline constexpr ColliderFilter FOOD{CollisionLayer::Chars, "Food"};
inline constexpr ColliderFilter TALK_BUBBLE{CollisionLayer::Chars, "TalkBubble"};
inline constexpr ColliderFilter REWARD_BOX{CollisionLayer::GiftBoxes, "RewardBox"};
inline constexpr ColliderFilter GIFT_BOX{CollisionLayer::GiftBoxes, "GiftBox"};
inline constexpr ColliderFilter OCCUPIABLE_OBJECT{CollisionLayer::Toys, "OccupiableObject"};
inline constexpr ColliderFilter CLOTHING_CAPSULE{CollisionLayer::Toys, "ClothingCapsule"};
inline constexpr ColliderFilter CAPSULE_SPOT{CollisionLayer::Toys, "InteractionSpot"};
inline constexpr ColliderFilter HOUSE{CollisionLayer::Toys, "House"};
inline constexpr ColliderFilter VENDING_MACHINE{CollisionLayer::Toys, "VendingMachine"};
inline constexpr ColliderFilter FEEDING_STATION{CollisionLayer::Toys, "FeedingStation"};
inline constexpr ColliderFilter WARDROBE_ACCESSORY{CollisionLayer::Toys, "WardrobeAccessory"};
inline constexpr ColliderFilter DECORATION{CollisionLayer::Decorations, "Decoration"};

}  // namespace HubArea::TouchTags

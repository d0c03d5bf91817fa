#pragma once

/// The enumerations that grow with the game's content. Most code only hands their values on and includes
/// this, so a new member builds little. Who names members, or reads and writes records that hold them,
/// includes the enumeration's own header.
namespace Enums {

enum class ClothType;
enum class FoodType;
enum class PombitType;
enum class ToyType;

}  // namespace Enums

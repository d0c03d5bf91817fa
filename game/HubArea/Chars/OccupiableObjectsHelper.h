#pragma once

#include "game/HubArea/Chars/OccupiableObject.h"

/// Brings pets into objects and out of them, so that both sides know of it.
namespace HubArea::OccupiableObjectsHelper {

/// The caller has asked whether the object is occupiable. The pet makes it its intention to stay, unless only
/// its state shall change.
void HandleObjectOccupationByChar(CharControllerBase& pet, OccupiableObject& object,
                                  bool updateCharStateOnly);
/// The pet jumps out, or just stands there at once.
void HandleObjectUnoccupationByChar(CharControllerBase& pet, OccupiableObject& object, bool immediately);

}  // namespace HubArea::OccupiableObjectsHelper

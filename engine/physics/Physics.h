#pragma once

/// Things that fall, roll and push each other, in the plane of x and y: a RigidBody with the BodyShapes
/// beside it. The frame loop moves them on after the tweens, by whole steps of one length, so that a stepped
/// run and a window see the same.
namespace engine::Physics {

/// How fast things fall that have a gravity scale of 1, in units and seconds.
inline constexpr float GRAVITY = 9.81f;

/// The length of a step in seconds. A scene that changes it sets it back.
float FixedStep();
void SetFixedStep(float seconds);

/// Moves on by as many steps as the frame took, then tells who touched whom.
void Update();

/// Moves on by so many seconds at once, so that things lie still when they are first seen.
void RunAhead(float seconds);

/// Makes the module's components known to the content.
void Register();

}  // namespace engine::Physics

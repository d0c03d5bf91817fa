#pragma once

namespace engine {

class BoneFollower;
class PageLoader;
class SkeletonPlayer;

/// Moves all living skeletons on.
namespace Skeletons {

/// Makes the components of this module known to the content.
void Register();

/// Moves all animations on, tells what has happened in them, brings the bones to their places and whatever
/// follows them, and asks for pictures. The frame loop calls it after the tweens.
void Update();

/// Whoever is running is on the list.
void Add(SkeletonPlayer& player);
void Remove(SkeletonPlayer& player);
void Add(BoneFollower& follower);
void Remove(BoneFollower& follower);
/// Stays as long as it lives.
void Add(PageLoader& loader);

}  // namespace Skeletons

}  // namespace engine

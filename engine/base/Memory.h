#pragma once

/// How much memory the process keeps that it no longer uses. Every scene brings and frees hundreds of decoded
/// pictures; left to itself, the system's library keeps their memory, which in the end is as much again as
/// the game needs.
namespace engine::Memory {

/// Once, before anything is loaded: keeps no more for later than a frame may need.
void KeepLittle();

/// Gives back what lies free between the pieces that are in use. It takes some milliseconds, so its place is
/// behind the loading screen.
void GiveBack();

/// All that the device has, in megabytes.
int OfDevice();

}  // namespace engine::Memory

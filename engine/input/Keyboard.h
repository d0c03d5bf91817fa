#pragma once

#include <string>

#include "engine/base/Event.h"

namespace engine {

/// The keys that mean something to whoever is typed into.
enum class Key { Return, Backspace, Paste, Back };

/// What people type. It comes only while somebody wants it, which also brings up the keyboard of a phone. The
/// window and the playthrough tool fill it.
namespace Keyboard {

bool IsWanted();
void SetWanted(bool isWanted);

Event<void(const std::string& letters)>& Typed();
Event<void(Key)>& Pressed();

/// From the window or a script.
void Type(const std::string& letters);
/// The back key means the game behind as long as nobody is typed into.
void Press(Key key);

}  // namespace Keyboard

}  // namespace engine

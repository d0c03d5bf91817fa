#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/content/JsonFwd.h"

/// Reads and decodes the pictures and sounds that a scene names, on worker threads, while the old scene goes
/// on.
namespace engine::Preload {

/// Decodes a file of the content; runs on a worker. Gives none when the file is missing or wrong.
using Decode = std::shared_ptr<void> (*)(const std::string& file);

/// The file that really holds a file of the content; itself mostly.
using FindSource = std::string (*)(const std::string& file);

/// The paths of what a decoded file names in its turn and needs at once.
using FindFurther = std::vector<std::string> (*)(const void* decoded);

/// Makes a kind of file known by its ending. Called by the modules that own the kinds.
void AddKind(std::string ending, Decode decode, FindSource findSource = nullptr,
             FindFurther findFurther = nullptr);

/// Starts with every file that is named somewhere in the JSON, also inside the templates and data it names.
void Start(const Json& json);

/// How much of what was started is done, from 0 to 1.
float Progress();

/// Whether a file can be taken without waiting. Begins to decode it when nobody has, for what is wanted in
/// the middle of a scene.
bool IsReady(const std::string& file);

/// What was decoded ahead, once; decodes it now when it was not.
std::shared_ptr<void> Take(const std::string& file);

/// The same for what need not be there at once: the operation that it gives waits for the worker.
std::function<std::shared_ptr<void>()> TakeLater(const std::string& file);

/// Forgets what nobody took.
void Clear();

}  // namespace engine::Preload

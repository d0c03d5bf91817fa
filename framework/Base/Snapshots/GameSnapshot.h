#pragma once

#include <string>

#include "engine/base/DateTime.h"
#include "engine/base/Enums.h"
#include "engine/base/Maths.h"

namespace Varnholt {

enum class SnapshotStorageType { Local, Online };
ENUM_NAMES(SnapshotStorageType, Local, Online)

/// A copy of a whole game under a name.
struct GameSnapshot {
    SnapshotStorageType storageType{};
    engine::DateTime creationDate;
    std::string name;
    std::string path;  // the folder, or the address from which it is fetched
};

/// What the tester is told of an operation.
struct SnapshotMessage {
    enum class Type { Info, Success, Warning, Error };

    std::string text;
    Type type = Type::Info;

    engine::Color TextColor() const;
};

}  // namespace Varnholt

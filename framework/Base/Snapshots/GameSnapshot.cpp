#include "framework/Base/Snapshots/GameSnapshot.h"

#include "framework/Base/Console/ConsoleStyle.h"

namespace Varnholt {

engine::Color SnapshotMessage::TextColor() const {
    switch (type) {
        case Type::Success:
            return SUCCESS_COLOR;
        case Type::Warning:
            return WARNING_COLOR;
        case Type::Error:
            return ERROR_COLOR;
        default:
            return engine::WHITE;
    }
}

}  // namespace Varnholt

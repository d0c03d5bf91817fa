#include "framework/Base/Snapshots/GameSnapshot.h"

namespace Varnholt {

engine::Color SnapshotMessage::TextColor() const {
    switch (type) {
        case Type::Success:
            return {0, 1, 0, 1};
        case Type::Warning:
            return {1, 235.0f / 255, 4.0f / 255, 1};
        case Type::Error:
            return {1, 0, 0, 1};
        default:
            return engine::WHITE;
    }
}

}  // namespace Varnholt

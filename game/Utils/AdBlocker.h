#pragma once

#include "framework/Base/AdServices.h"

namespace Utils {

/// The game's say in when ads may begin. It never holds them back.
class AdBlocker : public Varnholt::IAdServiceInitBlocker {
public:
    /// Once, before the first scene.
    static void Init();

    bool ShouldBlock() override { return false; }
};

}  // namespace Utils

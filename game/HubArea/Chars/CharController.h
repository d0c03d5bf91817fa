#pragma once

#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea {

/// A grown pet.
class CharController : public CharControllerBase {
public:
    CharType GetCharType() const override { return CharType::Adult; }
    float DragOffsetY() const override { return 0.1f; }
    engine::Vec2 RunSpeedRange() const override { return {1.45f, 1.85f}; }

    FIELDS(CharController, CharControllerBase)
};

}  // namespace HubArea

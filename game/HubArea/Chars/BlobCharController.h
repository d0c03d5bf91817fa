/*
 * Supplies a baby's form, drag offset and running speed through overrides of the base class.
 */
#pragma once

#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea {

/// A baby.
class BlobCharController : public CharControllerBase {
public:
    CharType GetCharType() const override { return CharType::Blob; }
    float DragOffsetY() const override { return 0.25f; }
    // The lower bound comes first.
    engine::Vec2 RunSpeedRange() const override { return {1.75f, 1.85f}; }

    FIELDS(BlobCharController, CharControllerBase)
};

}  // namespace HubArea

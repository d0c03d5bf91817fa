#pragma once

#include "game/HubArea/Decorations/DecorationGiftBox.h"
#include "game/HubArea/Sequences/SequenceControllerBase.h"
#include "game/HubArea/Sequences/SequenceServices.h"

namespace HubArea::Sequences {

/// Offers the box with new decorations and unpacks it when the player taps it.
class DecorationsSequenceController : public SequenceControllerBase {
public:
    bool isPartyPlaying = false;  // no tap counts meanwhile

    void Init(const SequenceServices& services);

    /// Everything up to this decoration.
    void TrySpawnDecorationGiftBox(Decorations::DecorationType type);
    /// As if it was tapped, when there is a box.
    void TryUnpackActiveGiftbox();

    bool IsSequencePlaying() const override { return isPlaying; }

    FIELDS(DecorationsSequenceController, SequenceControllerBase, giftBox)

private:
    void Unpack();
    engine::Routine UnpackGift();

    engine::Ref<Decorations::DecorationGiftBox> giftBox;

    engine::Ref<Decorations::HubDecorationsManager> decorationsManager;
    Decorations::DecorationType decorationTypeToSpawn{};
    bool isPlaying = false;
};

}  // namespace HubArea::Sequences

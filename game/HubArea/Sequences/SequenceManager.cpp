/*
 * Hands the hub's services to the three sequences, tells whether one of them plays, and ties the
 * party to the decorations, which get their try at a waiting box once it is over.
 */
#include "game/HubArea/Sequences/SequenceManager.h"

namespace HubArea::Sequences {

void SequenceManager::Init(const SequenceServices& services) {
    const engine::Vec3 place = GetTransform().Position();
    GetTransform().SetPosition({services.positionX, place.y, place.z});
    clawRewardSequence->Init(services);
    partySequence->Init(services);
    decorationsSequence->Init(services);
}

bool SequenceManager::IsAnySequencePlaying() const {
    return std::ranges::any_of(Sequences(), &SequenceControllerBase::IsSequencePlaying);
}

void SequenceManager::PlayPartySequence(Notice whenEnded) {
    decorationsSequence->isPartyPlaying = true;
    // The caller hears of the end while the flag is still up. The flag drops before the try to
    // unpack, so that the try no longer finds a party going on.
    partySequence->StartSequence({this, [this, whenEnded = std::move(whenEnded)] {
                                      whenEnded();
                                      decorationsSequence->isPartyPlaying = false;
                                      decorationsSequence->TryUnpackActiveGiftbox();
                                  }});
}

}  // namespace HubArea::Sequences

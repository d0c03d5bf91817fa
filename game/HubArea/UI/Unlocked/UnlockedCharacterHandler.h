#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "game/HubArea/UI/Unlocked/UnlockedObjectHandlerBase.h"
#include "game/Shared/Data/CharsProgressionDataHolder.h"

namespace HubArea {

/// Shows the kind of pet, or the form of it, that the player has reached last.
class UnlockedCharacterHandler : public UnlockedObjectHandlerBase {
public:
    /// The progress must outlive the handler.
    void Init(Shared::MergeProgressDataManager& newProgress,
              engine::AssetRef<Shared::CharactersData> newCharactersData);

    bool IsEnabled() override { return progress->TakeUnlockedNewPombitOrState(); }
    std::string TitleText() const override;
    void ShowGraphic() override;

    FIELDS(UnlockedCharacterHandler, UnlockedObjectHandlerBase, blobGraphic, adultGraphic)

private:
    engine::Ref<engine::SkeletonGraphic> blobGraphic;
    engine::Ref<engine::SkeletonGraphic> adultGraphic;

    Shared::MergeProgressDataManager* progress = nullptr;
    engine::AssetRef<Shared::CharactersData> charactersData;
};

}  // namespace HubArea

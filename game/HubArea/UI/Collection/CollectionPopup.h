#pragma once

#include "game/HubArea/UI/Collection/CollectionProgressionContext.h"
#include "game/Shared/Interface/Collection/FullProgressionContext.h"
#include "game/Shared/Interface/Popups/PopupBase.h"

namespace HubArea {

/// Which pets the player has brought up: here on the first tab, everywhere on the second.
class CollectionPopup : public Shared::PopupBase {
public:
    /// The progress must outlive the popup. The lock is what the last pet of the area opens, if anything.
    void Init(Shared::CharsProgressionDataHolder& charsProgressData,
              const engine::AssetRef<engine::Texture>& lockSprite);
    /// When pets have changed.
    void UpdateCollectionMilestones();
    void UpdateTabButtonsBasedOnAspect(float aspect);

    void Open() override;
    void Close() override;

    FIELDS(CollectionPopup, Shared::PopupBase, tabButtonsParent, hubCollectionButton, fullCollectionButton,
           hubProgressionContext, fullProgressionContext, characterSoundsPack, soundsPack)

protected:
    void OnCreated() override;
    void OnOpenAnimationCompleted() override;
    void OnCloseAnimationCompleted() override;

private:
    void OpenTab(bool isHubTab);
    void SetTabsShown(bool areShown);

    engine::Ref<engine::RectTransform> tabButtonsParent;
    engine::Ref<Shared::BaseUIButton> hubCollectionButton;
    engine::Ref<Shared::BaseUIButton> fullCollectionButton;
    engine::Ref<CollectionProgressionContext> hubProgressionContext;
    engine::Ref<Shared::FullProgressionContext> fullProgressionContext;
    engine::AssetRef<Sound::CharacterSoundsPackData> characterSoundsPack;
    engine::AssetRef<Sound::UISoundsPackData> soundsPack;
};

}  // namespace HubArea

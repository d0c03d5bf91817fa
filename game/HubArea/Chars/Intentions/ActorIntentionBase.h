#pragma once

#include <optional>

#include "engine/base/Ref.h"
#include "game/HubArea/Chars/Intentions/IntentionBase.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"

namespace HubArea {

enum class ActorRole { Initiator = 0, Responder = 1 };

/// The other one of two pets that do something together.
struct ActorInfo {
    engine::Ref<CharControllerBase> character;
    ActorRole role{};
    engine::Vec3 targetPos{0};  // its spot
};

/// Something that two pets do together. Each of them has an intention of the same kind, walks to its spot and
/// waits there for the other; then both are in the state Talk. When one of them is called away, the other
/// notices and stops as well.
class ActorIntentionBase : public IntentionBase {
public:
    ActorIntentionBase(CharControllerBase& character, IntentionType type)
        : IntentionBase(character), type(type) {}

    /// Before it starts. Without a partner the pet is alone at its spot.
    void SetUp(engine::Vec3 newTargetPos, std::optional<ActorInfo> newPartner);

    void Update() override;
    void End() override;

protected:
    void OnStateChange(CharState state) override;

    void TryWalk();
    void GiveUp();

    engine::Vec3 targetPos{0};  // this pet's spot
    std::optional<ActorInfo> partner;

private:
    void WaitForPartner();

    const IntentionType type;
};

}  // namespace HubArea

#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/services/account/IAccountService.h"

#include <vector>

namespace Kwex::Valdor {

class AbilityCardView;
class AbilityDetailController;
class ButtonController;

/// The ability tab: a card for each ability of the catalogue, which opens its detail.
class AbilityCardManager final : public Component, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<AbilityCardManager>& type);

    void Init();
    void OpenAbilityDetails(const Ref<IAbility>& ability);
    void CloseAbilityDetails();
    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) override;

private:
    void AddCards(const std::vector<Ref<IAbility>>& abilities, SceneObject& root);

    ObjectRef<SceneObject> AbilityActiveContentRoot;
    ObjectRef<SceneObject> AbilityPassiveContentRoot;
    Template AbilityCardTemplate; // a card that is also a button
    ObjectRef<Valdor::AbilityDetailController> AbilityDetailController;
    ObjectRef<ButtonController> LockedOverlay; // around the open detail
    std::vector<ObjectRef<AbilityCardView>> Cards;
};

} // namespace Kwex::Valdor

#pragma once
#include "engine/objects/Component.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/services/account/IAccountService.h"

namespace Orbis {
class TextField;
} // namespace Orbis

namespace Kwex::Valdor {

class ButtonController;

/// Finds a player by their friend code, whose length is the field's limit.
class FriendsSearchController final : public Component, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<FriendsSearchController>& type);

    void Init();
    void OnPlayerUpdated(const Ref<IPlayerLocal>& player) override;

private:
    void OnInputChanged(std::string text);
    Task<> OnClickSearch(std::string friendCode);
    void ShowLayout(std::string_view name);
    void UpdateSearchButton();

    ObjectRef<ButtonController> SearchButton;
    ObjectRef<ButtonController> ClearButton;
    ObjectRef<TextField> InputField;
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<KinomatorBase> InputOverlayKinomator;
};

} // namespace Kwex::Valdor

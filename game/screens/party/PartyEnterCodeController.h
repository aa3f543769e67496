/*
 * Declares the component that checks and sends a typed party code. Its owner calls Init first,
 * then passes each join reply to OnPartyJoinResponse, which needs the callback that Init stored.
 */
#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <functional>

namespace Orbis {
class TextField;
}

namespace Kwex::Valdor {

class ButtonController;
class PartyEnterCodeView;
class PartyJoinResponse;
class TextController;

/// The field for a party's code, with its buttons.
class PartyEnterCodeController final : public Component {
public:
    static void Describe(TypeBuilder<PartyEnterCodeController>& type);

    // `onClose` serves two ends: the cancel button calls it at once, a successful join only after
    // the view's animation.
    void Init(std::function<void()> onClose);
    void OnPartyJoinResponse(const PartyJoinResponse& response);

private:
    void OnValueChanged(const std::string& text);
    void Submit(const std::string& text);

    ObjectRef<TextField> InputField;
    ObjectRef<ButtonController> SubmitButton;
    ObjectRef<ButtonController> CancelButton;
    ObjectRef<TextController> CharacterCount;
    ObjectRef<Valdor::PartyEnterCodeView> PartyEnterCodeView;
    std::function<void()> OnClose;
};

} // namespace Kwex::Valdor

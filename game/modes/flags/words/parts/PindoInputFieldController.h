#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <string>

namespace Orbis {
class Label;
class TextField;
} // namespace Orbis

namespace Kwex::Valdor {

class ButtonController;

class IPindoInputFieldListener {
public:
    virtual ~IPindoInputFieldListener() = default;
    virtual void OnInputChanged(const std::string& text) = 0;
    virtual void OnInputFieldSelected() {}
    virtual void OnInputFieldSubmit(const std::string& /*text*/) {}
};

/// The line in which an answer stands, with its button to clear it.
class BaseWordField : public Component {
public:
    static void Describe(TypeBuilder<BaseWordField>& type);

    void Init(ObjectRef<IPindoInputFieldListener> listener);
    void SetPlaceholderText(const std::string& letter);
    virtual void ClearText();
    void SetText(const std::string& text);
    void OnFocus();

protected:
    ObjectRef<TextField> InputField;

private:
    ObjectRef<ButtonController> ClearInputButton;
    ObjectRef<Label> InputPlaceHolder;
    ObjectRef<IPindoInputFieldListener> Listener;
};

/// The field that the round's keyboard types into.
class PindoInputFieldController final : public BaseWordField {
public:
    static void Describe(TypeBuilder<PindoInputFieldController>& type);

    /// Exactly one character.
    void ProcessInput(const std::string& input);
    void ProcessBackspace();
};

} // namespace Kwex::Valdor

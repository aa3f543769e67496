#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <functional>
#include <optional>

namespace Orbis {
class Label;
class TextField;
} // namespace Orbis

namespace Kwex::Valdor {

/// A field with a caption.
class DebugInputField final : public Component {
public:
    static void Describe(TypeBuilder<DebugInputField>& type);

    /// With a point, whatever the language. Nothing for a text that is no finite number.
    static std::optional<float> ReadNumber(std::string_view text);

    void Init(std::string_view label, std::string_view value, std::function<void(const std::string&)> endEditAction);

    /// The action hears only of texts that are numbers.
    void InitNumber(std::string_view label, float value, std::function<void(float)> endEditAction);

    /// Counts as an edit.
    void UpdateValue(float value);
    /// Only shows it.
    void UpdateValue(std::string_view newValue);

    void EnableOrDisableOverlay(bool enableDebug);

    ObjectRef<Orbis::Label> Label;
    ObjectRef<TextField> InputField;

private:
    ObjectRef<SceneObject> Overlay;
};

} // namespace Kwex::Valdor

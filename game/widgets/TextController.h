#pragma once
#include "framework/canvas/BaseTextController.h"
#include "game/Valdor.h"
#include "game/services/texts/TextKey.h"

#include <fmt/format.h>

#include <optional>

namespace Kwex::Valdor {

/// Fills the label on its object with a text of the player's language, or with one given by code. Until the texts are loaded
/// a label with a key shows what its file says: write the English text there.
class TextController final : public BaseTextController {
public:
    static void Describe(TypeBuilder<TextController>& type);

    void SetText(std::string text) override;
    void SetTextKey(TextKey key);

    /// Both at once, where the old variables would not fit the new key, or the new ones the old.
    void SetTextKey(TextKey key, std::vector<std::string> variables);

    /// Shows the key's text with these in its places, as also every later key's.
    void SetVariables(std::vector<std::string> variables);

    template <class... Values>
        requires(fmt::is_formattable<Values>::value && ...)
    void SetVariables(const Values&... values)
    {
        SetVariables(std::vector<std::string>{fmt::to_string(values)...});
    }

    /// What the label shows.
    const std::string& CurrentText() const;

    /// Whether the text comes from code.
    bool IgnoresTextKey() const { return IgnoreTextKey; }

    /// For whoever checks content: logs and throws where the label has neither a valid key nor its text from code.
    void ValidateTextKey() const;

private:
    void OnEnabled() override;
    void Refresh();
    Routine RefreshWhenLoaded();

    TextKey Key = TextKey::unknown;
    bool IgnoreTextKey = false;
    std::optional<std::vector<std::string>> TextVariables;
    RoutineHandle Waiting;
    bool IsStale = true;
};

} // namespace Kwex::Valdor

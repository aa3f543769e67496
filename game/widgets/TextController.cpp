/*
 * Fills a label either from a text key or with text from code; IgnoreTextKey tells which one
 * counts. Each change of the key ends in Refresh, which writes the text if the table is loaded.
 * Otherwise it marks the label as stale and, if the component runs, starts a routine that waits
 * for the table.
 */
#include "game/widgets/TextController.h"

#include "engine/objects/SceneObject.h"
#include "engine/text/Lettering.h"
#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "game/services/texts/ITextService.h"

namespace Kwex::Valdor {

/// Null until the boot has loaded the table.
static Ref<ITextService> LoadedTexts()
{
    const ObjectRef<BaseApplication> application = BaseApplication::Instance();
    // Each step is checked, as a label may be enabled before the application or its services
    // exist.
    const Ref<ITextService> texts = application && application->HasServices() ? application->GetService<ITextService>() : nullptr;
    return texts && texts->IsLoaded() ? texts : nullptr;
}

void TextController::Describe(TypeBuilder<TextController>& type)
{
    type.Name("Kwex.Valdor.Engine.Text.TextController");
    type.Base<BaseTextController>();
    type.Member("TextKey", &TextController::Key);
    type.Member("IgnoreTextKey", &TextController::IgnoreTextKey);
}
LIST_TYPE(TextController);

void TextController::SetText(std::string text)
{
    // Set so that a routine still waiting for the table does not write over this text.
    IgnoreTextKey = true;
    Owner().Find<Lettering>()->SetText(text);
}

void TextController::SetTextKey(TextKey key)
{
    Key = key;
    IgnoreTextKey = false;
    Refresh();
}

void TextController::SetTextKey(TextKey key, std::vector<std::string> variables)
{
    // Stored first, because SetTextKey formats the text at once.
    TextVariables = std::move(variables);
    SetTextKey(key);
}

void TextController::SetVariables(std::vector<std::string> variables)
{
    TextVariables = std::move(variables);
    // Goes through SetTextKey, so a label that showed text from code returns to its key. Without a
    // key the variables are kept for a later one.
    if (Key != TextKey::unknown)
        SetTextKey(Key);
}

const std::string& TextController::CurrentText() const
{
    return Owner().Find<Lettering>()->Text();
}

void TextController::OnEnabled()
{
    // Stale from the start, and again when a key was set before the table was there while the
    // object was off.
    if (IsStale)
        Refresh();
}

void TextController::Refresh()
{
    if (IgnoreTextKey || Key == TextKey::unknown)
        return;
    const Ref<ITextService> texts = LoadedTexts();
    // Set before the branch, so that a label that does not run is caught up by OnEnabled.
    IsStale = !texts;
    if (texts)
        Owner().Find<Lettering>()->SetText(TextVariables ? texts->GetFormatOf(Key, *TextVariables) : texts->GetString(Key));
    else if (IsRunning() && !Waiting.IsRunning())
        Waiting = StartRoutine(RefreshWhenLoaded());
}

// Refresh starts this only if none is waiting. One is enough for many changes, since Key and the
// variables are read at the end of the wait.
Routine TextController::RefreshWhenLoaded()
{
    co_await Until([] { return bool(LoadedTexts()); });
    Refresh();
}

void TextController::ValidateTextKey() const
{
    // A key read from a file can be a number that no longer has a name in the enum.
    const bool isMember = TypeOf<TextKey>().FindName(static_cast<std::int64_t>(Key)).has_value();
    // A label with text from code passes whatever its key is.
    if (IgnoreTextKey || (isMember && Key != TextKey::unknown))
        return;
    const InvalidOperationError error(isMember
            ? "TextKey não configurado, se for configurado por código, marcar a opção no inspector"
            : "O valor do Id não existe em TextKeys. Provavelmente foi removido da planilha");
    Log::E(this, std::make_exception_ptr(error));
    throw error;
}

} // namespace Kwex::Valdor

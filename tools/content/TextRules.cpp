#include "tools/content/TextRules.h"

#include "engine/assets/Assets.h"
#include "engine/text/Lettering.h"
#include "framework/canvas/BaseTextController.h"
#include "tools/content/ContentChecker.h"

#include <fmt/format.h>

#include <regex>

namespace Kwex::Tamber {

namespace {

/// By name, as each game has an enumeration of its own for them. Empty where the text comes from code.
std::string KeyOf(BaseTextController& controller)
{
    const Type& type = controller.Description();
    void* const self = dynamic_cast<void*>(&controller);
    const TypeMember* const key = type.FindMember("TextKey");
    const TypeMember* const ignores = type.FindMember("IgnoreTextKey");
    if (!key || (ignores && *static_cast<const bool*>(ignores->In(self))))
        return {};
    return key->ValueType().NameOrNumber(key->ValueType().GetInteger(key->In(self)));
}

/// A place such as {0} may hold anything.
bool CanRead(const std::string& entry, const std::string& text)
{
    static const std::regex Special(R"([.^$|()\[\]{}*+?\\])");
    static const std::regex Place(R"(\\\{\d[^}]*\})");
    return std::regex_match(text, std::regex(std::regex_replace(std::regex_replace(entry, Special, R"(\$&)"), Place, R"([^]+)")));
}

} // namespace

void AddTextRules(ContentChecker& checker)
{
    checker.FinishedObjectRules.emplace_back([english = std::optional<Authored>()](SceneObject& object) mutable {
        const auto controller = object.Find<BaseTextController>();
        const auto label = object.Find<Lettering>();
        const std::string key = controller && label && !label->Text().empty() ? KeyOf(*controller) : "";
        if (!english)
            english = Assets::Current().Open("strings/strings_en.json").Text();
        if (!english->Has(key))
            return; // another rule tells of a key that doesn't exist
        if (const std::string& entry = (*english)[key].Text(); !CanRead(entry, label->Text()))
            throw InvalidOperationError(fmt::format("It reads \"{}\", but its key {} \"{}\".", label->Text(), key, entry));
    });
}

} // namespace Kwex::Tamber

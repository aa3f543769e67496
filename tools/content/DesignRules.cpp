#include "tools/content/DesignRules.h"

#include "engine/graphics/Sprite.h"
#include "engine/objects/Listener.h"
#include "framework/design/elements/DsControl.h"
#include "framework/design/elements/SolidStyle.h"
#include "framework/design/layouts/ConfigParameters.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/design/layouts/DsLayoutHelper.h"
#include "framework/design/presets/DesignSystemManager.h"
#include "tools/content/ContentChecker.h"

#include <fmt/format.h>

#include <regex>

namespace Kwex::Tamber {

namespace {

using Names = std::vector<std::string>;

/// What the files offer to `ChangeTo`.
struct Offers {
    std::set<std::string> Anywhere;
    /// By "Class.Member": for each object where that member leads to a changer, helper or control, its path and its names.
    std::multimap<std::string, std::pair<std::string, Names>> ByMember;
};

std::optional<Names> NamesOf(const Shared* component)
{
    if (const auto* const changer = dynamic_cast<const DsLayoutChanger*>(component))
        return changer->GetLayoutNameList();
    if (const auto* const helper = dynamic_cast<const DsLayoutHelper*>(component))
        return helper->GetPresetsList();
    if (const auto* const control = dynamic_cast<const DsControl*>(component))
        return control->GetPresetsList();
    return std::nullopt;
}

void NoteOffers(Component& component, Offers& offers)
{
    if (const std::optional<Names> own = NamesOf(&component))
        offers.Anywhere.insert(own->begin(), own->end());
    for (const TypeMember& member : component.Description().Members) {
        if (member.ValueType().Kind != TypeKind::Reference)
            continue;
        if (const std::optional<Names> names = NamesOf(member.ValueType().GetTarget(member.In(dynamic_cast<void*>(&component)))))
            offers.ByMember.insert(
                {fmt::format("{}.{}", member.DeclaredBy->ShortName(), member.Name), {component.Owner().Path(), *names}});
    }
}

template <class Record, class Parameters>
void CheckId(const Type& type, const void* value)
{
    if (&type != &TypeOf<Record>())
        return;
    const std::string& id = static_cast<const Record*>(value)->SelectedId;
    if (!id.empty() && !DesignSystemManager::Current().HasPreset<Parameters>(id))
        throw NotFoundError(fmt::format("the theme has no preset \"{}\" for a {}", id, type.ShortName()));
}

void CheckListener(const Listener& listener)
{
    if (!listener.Target || listener.Method != "ChangeTo")
        return;
    for (const Ref<Component>& component : listener.Target->Components()) {
        if (!component->Description().FindMethod(listener.Method))
            continue;
        const std::string name(listener.Argument.Text ? listener.Argument.Text->Text() : "");
        if (const std::optional<Names> names = NamesOf(component.Get()); names && !Contains(*names, name))
            throw NotFoundError(fmt::format("no layout or preset \"{}\" for \"{}\"", name, listener.Target->Path()));
        return; // a listener calls only the first that has the method
    }
}

void CheckRecords(const Type& type, void* value)
{
    if (&type == &TypeOf<Listener>())
        return CheckListener(*static_cast<const Listener*>(value));
    CheckId<DsColorComponent, ColorComponentParameters>(type, value);
    CheckId<DsSolidComponent, SolidComponentParameters>(type, value);
    CheckId<DsTextComponent, TextComponentParameters>(type, value);
    CheckId<DsImageComponent, ImageComponentParameters>(type, value);
    if (&type == &TypeOf<DsImageComponent>())
        static_cast<const DsImageComponent*>(value)->GetSprite(); // reports a key that leads nowhere
    for (const TypeMember& member : type.Members)
        CheckRecords(member.ValueType(), member.In(value));
    if (type.Kind == TypeKind::List || type.Kind == TypeKind::Optional)
        for (std::size_t i = 0; i < type.Count(value); i++)
            CheckRecords(type.Element(), type.At(value, i));
}

void CheckChanger(const DsLayoutChanger& changer)
{
    if (!changer.HasLayoutName(changer.LayoutName))
        throw NotFoundError(fmt::format("its LayoutName \"{}\" is none of its layouts", changer.LayoutName));
    for (const ObjectParameter& entry : changer.ConfigParameterList.front().ObjectParameterList) {
        const ObjectRef<DsLayoutChanger> nearest = entry.Obj ? entry.Obj->FindAbove<DsLayoutChanger>() : nullptr;
        if (nearest && nearest.Get() != &changer && &nearest->Owner() != entry.Obj.Get())
            throw NotFoundError(
                fmt::format("its layouts never reach \"{}\", which belongs to another changer", entry.Obj->Path()));
    }
}

void CheckComponent(Component& component)
{
    CheckRecords(component.Description(), dynamic_cast<void*>(&component));
    if (const auto* const changer = dynamic_cast<const DsLayoutChanger*>(&component))
        CheckChanger(*changer);
    if (const auto* const control = dynamic_cast<const DsControl*>(&component))
        control->CheckPresets();
}

std::filesystem::path FileOf(const std::string& place)
{
    return place.substr(0, place.rfind(':'));
}

/// A text that the code has given a name.
struct Constant {
    std::string Name;
    std::string Text;
    std::filesystem::path File;
};

std::vector<Constant> FindConstants(const ContentChecker& checker)
{
    static const std::regex Parts(R"re((\w+)[^"]*"([^"]+))re");
    std::vector<Constant> constants;
    checker.ForEachInCode("const", R"re(\bconst(?:expr)? [\w:*& ]*?\b(\w+(?:\[\])? *[={] *"[^"]+)"(?:sv|s)? *\}?;)re",
        [&](const std::string& definition, const std::string& place) {
            if (std::smatch parts; std::regex_match(definition, parts, Parts))
                constants.push_back({parts[1], parts[2], FileOf(place)});
        });
    return constants;
}

/// Looks in the files of the class, then in all headers. Gives nothing where it would have to guess.
std::optional<std::string> TextOf(const std::vector<Constant>& constants, const std::string& owner, const std::string& name)
{
    std::set<std::string> own;
    std::set<std::string> shared;
    for (const Constant& constant : constants) {
        if (constant.Name == name && constant.File.stem() == owner)
            own.insert(constant.Text);
        else if (constant.Name == name && constant.File.extension() == ".h")
            shared.insert(constant.Text);
    }
    const std::set<std::string>& texts = own.empty() ? shared : own;
    return texts.size() == 1 ? std::optional(*texts.begin()) : std::nullopt;
}

/// What an argument hands to other functions is no name of a layout.
std::string WithoutInnerCalls(std::string arguments)
{
    static const std::regex Innermost(R"(\w+\([^()]*\))");
    while (std::regex_search(arguments, Innermost))
        arguments = std::regex_replace(arguments, Innermost, "result");
    return arguments;
}

/// The texts and constants that the call passes or chooses between.
Names NamesAskedBy(const std::string& call, const std::string& owner, const std::vector<Constant>& constants)
{
    static const std::regex Choice(R"re((?:[(?]|:(?= |")) *(?:"([^"]+)"|(?:(\w+)::)*(\w+)(?= *(?:[),]|: ))))re");
    const std::string arguments = WithoutInnerCalls(call.substr(call.find('(')));
    Names names;
    for (std::sregex_iterator match(arguments.begin(), arguments.end(), Choice); match != std::sregex_iterator(); ++match) {
        const auto &quoted = (*match)[1], &scope = (*match)[2], &constant = (*match)[3];
        if (quoted.matched)
            names.push_back(quoted);
        else if (const std::optional<std::string> text = TextOf(constants, scope.matched ? scope.str() : owner, constant))
            names.push_back(*text);
    }
    return names;
}

/// `Tag->ChangeTo(isReady ? "Ready" : Waiting)` in Card.cpp asks both names of whatever the files give a Card as its Tag.
/// Where the receiver is no such member, some file must have the names.
void CheckCall(ContentChecker& checker, const Offers& offers, const std::vector<Constant>& constants, const std::string& call,
    const std::string& place)
{
    const std::string owner = FileOf(place).stem();
    const auto [first, last] = offers.ByMember.equal_range(owner + "." + call.substr(0, call.find_first_of("-.")));
    for (const std::string& name : NamesAskedBy(call, owner, constants)) {
        if (first == last && !offers.Anywhere.contains(name))
            checker.Mistakes.insert(fmt::format("{}: no file has a layout or preset \"{}\"", place, name));
        for (auto offer = first; offer != last; ++offer)
            if (!Contains(offer->second.second, name))
                checker.Mistakes.insert(
                    fmt::format("{}: no layout or preset \"{}\" for \"{}\"", place, name, offer->second.first));
    }
}

void CheckCode(ContentChecker& checker, const Offers& offers)
{
    const std::vector<Constant> constants = FindConstants(checker);
    checker.ForEachInCode("ChangeTo(", R"((\w*(?:->|\.)ChangeTo\([^;]*))",
        [&](const std::string& call, const std::string& place) { CheckCall(checker, offers, constants, call, place); });
    const auto demand = [&](std::string_view hint, const std::string& pattern, bool (*exists)(const std::string&)) {
        checker.ForEachInCode(hint, pattern, [&](const std::string& name, const std::string& place) {
            if (!exists(name))
                checker.Mistakes.insert(fmt::format("{}: the theme has no \"{}\"", place, name));
        });
    };
    demand("SetStyle(", R"re(SetStyle\("([^"]+)"\))re",
        [](const std::string& style) { return SolidStyle::Find(style).has_value(); });
    demand("DsColorComponent::", R"re(DsColorComponent::(?:Named|OfPreset)\("([^"]+)"\))re", [](const std::string& name) {
        return DesignSystemManager::Current().HasPreset<ColorComponentParameters>(name) || Colour::Parse(name);
    });
}

} // namespace

void AddDesignRules(ContentChecker& checker)
{
    const auto offers = std::make_shared<Offers>();
    checker.ObjectRules.push_back([offers](SceneObject& object) {
        for (const Ref<Component>& component : object.Components())
            NoteOffers(*component, *offers);
        for (const Ref<Component>& component : object.Components())
            CheckComponent(*component);
    });
    checker.ClosingRules.push_back([offers](ContentChecker& done) { CheckCode(done, *offers); });
}

} // namespace Kwex::Tamber

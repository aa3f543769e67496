#include "tools/content/ContentChecker.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Scenes.h"
#include "engine/base/Checked.h"
#include "engine/base/Console.h"
#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "engine/host/Engine.h"
#include "engine/objects/Listener.h"

#include <fmt/format.h>

#include <regex>

namespace Orbis {

namespace fs = std::filesystem;

static void CheckListeners(const Type& type, void* value)
{
    if (&type == &TypeOf<Listener>())
        return static_cast<const Listener*>(value)->Check();
    for (const TypeMember& member : type.Members)
        CheckListeners(member.ValueType(), member.In(value));
    if (type.Kind == TypeKind::List || type.Kind == TypeKind::Optional)
        for (std::size_t i = 0; i < type.Count(value); i++)
            CheckListeners(type.Element(), type.At(value, i));
}

/// A file holds one template, whose words are in small letters, or several, each under a name with a capital.
static std::vector<std::string> TemplatesIn(const std::string& key)
{
    std::vector<std::string> keys;
    for (const Authored file = Assets::Current().Open(key).Text(); const std::string& name : file.Names())
        if (std::isupper(static_cast<unsigned char>(name[0])))
            keys.push_back(key + "#" + name);
    return keys.empty() ? std::vector{key} : keys;
}

ContentChecker::ContentChecker(fs::path content, std::vector<fs::path> sourceFolders) : Content(std::move(content))
{
    for (const fs::path& folder : sourceFolders)
        for (const std::string& file : Folders{{folder}}.List("")) {
            if (!file.ends_with(".cpp") && !file.ends_with(".h"))
                continue;
            const std::string code = ReadFile(folder / file);
            int number = 0;
            for (const std::string_view line : Split(code, '\n'))
                if (number++; !line.starts_with("#include") && !Trim(line).starts_with("//"))
                    CodeLines.emplace_back(fmt::format("{}/{}:{}", folder.filename().string(), file, number), line);
        }
}

void ContentChecker::Run()
{
    Assets& assets = Assets::Current();
    std::string checked;
    assets.NoteNamed = [this](const Authored& key, const Type& type) { Named.emplace_back(key, &type); };
    assets.NoteOpened = [&](std::string_view key) {
        if (key != checked)
            Used.emplace(key);
    };
    // What a component finds wrong once its file is read, it can only log.
    const Console::Sink former = Console::Redirect([this](Severity severity, std::string_view line) {
        if (severity == Severity::Error)
            Mistakes.emplace(line);
    });
    const auto check = [&](const std::string& key) {
        checked = key;
        Attempt(key, [&] { CheckFile(key); });
        checked.clear();
        assets.UnloadUnused(); // so that the next file opens all that it uses
    };
    const std::vector<std::string> own = Folders{{Content}}.List("");
    std::ranges::for_each(own, check);
    CheckNamedAssets();
    // The tests' scenes must be sound as well, but what only they show reaches no player.
    const auto usedByPlayers = Used;
    IsOfTests = true;
    for (const std::string& scene : Engine::Current().Folders.List("scenes"))
        if (scene.ends_with(".json") && !std::ranges::binary_search(own, scene))
            check(scene);
    CheckNamedAssets();
    IsOfTests = false;
    Used = usedByPlayers;
    CheckKeysInCode(own);
    for (const auto& rule : ClosingRules)
        rule(*this);
    std::ranges::copy_if(own, std::back_inserter(Unused), [this](const std::string& key) { return !IsUsed(key); });
    SetKnownApart();
    Console::Redirect(former);
    assets.NoteNamed = nullptr;
    assets.NoteOpened = nullptr;
}

/// One that is used again would hide the next time that it isn't.
void ContentChecker::SetKnownApart()
{
    for (const std::string& name : KnownUnused)
        if (std::erase(Unused, name) == 0)
            Mistakes.insert(fmt::format("{} is known as unused, but doesn't exist or has a use: take it off the list", name));
}

void ContentChecker::Attempt(std::string_view place, const std::function<void()>& check)
{
    try {
        check();
    } catch (const DataError& error) {
        Mistakes.insert(error.Mistakes.begin(), error.Mistakes.end());
    } catch (const std::exception& error) {
        Mistakes.insert(fmt::format("{}: {}", place, error.what()));
    }
}

void ContentChecker::CheckFile(const std::string& key)
{
    const Kind* const kind
        = FindFirst(Kinds, [&](const Kind& one) { return key.starts_with(one.Begin) && key.ends_with(one.End); });
    if (!kind) {
        if (key.ends_with(".json"))
            Assets::Current().Open(key).Text();
        return;
    }
    for (const std::string& thing : &kind->Type() == &TypeOf<SceneObject>() ? TemplatesIn(key) : std::vector{key})
        Attempt(thing, [&] {
            if (const Ref<SceneObject> top = Assets::Current().Load(thing, kind->Type()).As<SceneObject>()) {
                CheckObjects(thing, *top);
                if (key.starts_with("scenes/"))
                    CheckFinishedObjects(thing, *top);
            }
        });
}

void ContentChecker::CheckObjects(const std::string& key, SceneObject& object)
{
    const std::string place = fmt::format("{}, at \"{}\"", key, object.Path());
    for (const Ref<Component>& component : object.Components())
        Attempt(place, [&] { CheckListeners(component->Description(), dynamic_cast<void*>(component.Get())); });
    for (const ObjectRule& rule : ObjectRules)
        Attempt(place, [&] { rule(object); });
    for (const Ref<SceneObject>& child : object.ChildrenInPlace())
        CheckObjects(key, *child);
}

void ContentChecker::CheckFinishedObjects(const std::string& key, SceneObject& object)
{
    for (const ObjectRule& rule : FinishedObjectRules)
        Attempt(fmt::format("{}, at \"{}\"", key, object.Path()), [&] { rule(object); });
    for (const Ref<SceneObject>& child : object.ChildrenInPlace())
        CheckFinishedObjects(key, *child);
}

void ContentChecker::CheckNamedAssets()
{
    for (; !Named.empty(); Named.pop_front()) { // an asset may name further ones
        const Authored& key = Named.front().first;
        const Type& type = *Named.front().second;
        Used.emplace(AssetFile::FileKeyOf(key.Text()));
        Attempt(key.Place(), [&] {
            try {
                if (const Ref<SceneObject> top = Assets::Current().Load(key.Text(), type).As<SceneObject>())
                    CheckFinishedObjects(key.Text(), *top);
            } catch (const UnknownAssetError&) {
                key.Fail(fmt::format("the key of a {}", type.ShortName()));
            }
        });
    }
}

void ContentChecker::ForEachInCode(std::string_view hint, const std::string& pattern,
    const std::function<void(const std::string& found, const std::string& place)>& visit) const
{
    const std::regex expression(pattern);
    for (std::size_t index = 0; index < CodeLines.size(); index++) {
        const auto& [place, line] = CodeLines[index];
        if (line.find(hint) == line.npos)
            continue;
        const std::string text = StatementFrom(index);
        for (std::sregex_iterator match(text.begin(), text.end(), expression); match != std::sregex_iterator(); ++match)
            if (match->position() < std::ssize(line)) // a later line has its own turn
                visit((*match)[1], place);
    }
}

/// The line, joined with those that follow until one of them ends a statement.
std::string ContentChecker::StatementFrom(std::size_t line) const
{
    std::string text = CodeLines[line].second;
    for (bool hasEnded = Trim(text).ends_with(';'); !hasEnded && ++line < CodeLines.size();) {
        const std::string_view next = Trim(CodeLines[line].second);
        text += fmt::format(" {}", next);
        hasEnded = next.find(';') != next.npos;
    }
    return text;
}

/// Code names these by their path below the folder, without the ending.
static bool HasPlainName(std::string_view key)
{
    return key.starts_with("scenes/") || key.starts_with("shaders/");
}

/// A quoted text that begins with a folder of the content is a key. Without a file's ending, the code completes it.
void ContentChecker::CheckKeysInCode(const std::vector<std::string>& keys)
{
    std::set<std::string> folders;
    for (const std::string& key : keys)
        if (const std::size_t slash = key.find('/'); slash != key.npos)
            folders.insert(key.substr(0, slash + 1));
    for (const std::string& folder : folders)
        ForEachInCode(
            '"' + folder, fmt::format(R"("({}[\w/.-]*))", folder), [&](const std::string& key, const std::string& place) {
                if (key.find('.') != key.npos && !Assets::Current().Has(key))
                    Mistakes.insert(fmt::format("{}: no content folder has the file {}", place, key));
                if (key != folder || !HasPlainName(key))
                    Used.insert(key);
            });
}

bool ContentChecker::IsQuotedInCode(std::string_view text) const
{
    const std::string quoted = fmt::format("\"{}\"", text);
    return FindFirst(CodeLines, [&](const auto& line) { return line.second.find(quoted) != std::string::npos; });
}

/// Code that is handed a folder names a file by its path below that.
bool ContentChecker::IsUsed(const std::string& key) const
{
    if (key.ends_with("README.md") || FindFirst(Used, [&](const std::string& used) { return key.starts_with(used); }))
        return true;
    const std::string below = key.substr(key.find('/') + 1);
    return IsQuotedInCode(HasPlainName(key) ? below.substr(0, below.rfind('.')) : below);
}

} // namespace Orbis

/*
 * Keeps settings in a map that is read once from a JSON file, when the system is made, and written
 * back by SaveNow. The setters change only the map and note the change in HasChanged; without it,
 * SaveNow leaves the file alone. The kind of a number isn't stored beside it but follows from its
 * spelling, so Read and SaveNow must agree on that.
 */
#include "engine/assets/StoredSettings.h"

#include "engine/base/Authored.h"
#include "engine/base/Checked.h"
#include "engine/base/Console.h"
#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "engine/host/Engine.h"

#include <fmt/format.h>

#include <cmath>

namespace Orbis {

StoredSettings& StoredSettings::Current()
{
    return Engine::Get<StoredSettings>();
}

// The engine must know its folders before it makes this system.
StoredSettings::StoredSettings() : File(Engine::Current().Folders.Private / "settings.json")
{
    std::error_code ignored;
    if (!std::filesystem::exists(File, ignored))
        return;
    try {
        Read();
    } catch (const Error& error) {
        Console::Warning(fmt::format("The stored settings are put aside and begin anew: {}", error.what()));
        // Moved away so that the next save doesn't overwrite it. Failing to move it is no reason
        // to stop the program.
        std::filesystem::rename(File, File.string() + ".broken", ignored);
        // Read may have stored some values before it met the mistake.
        Values.clear();
    }
}

void StoredSettings::Read()
{
    for (const auto& [key, value] : Authored::Read(File).Members()) {
        if (value.IsText())
            Values[key] = value.Text();
        else if (const auto whole = ParseNumber<int>(value.Raw().Text))
            Values[key] = *whole;
        else
            Values[key] = value.Number();
    }
}

template <class T>
T StoredSettings::Get(std::string_view key, T otherwise) const
{
    // get_if gives null for a null pointer as well as for another kind, so a missing key needs no
    // check of its own.
    const T* const value = std::get_if<T>(FindValue(Values, key));
    return value ? *value : otherwise;
}

int StoredSettings::GetInt(std::string_view key, int otherwise) const
{
    return Get(key, otherwise);
}

float StoredSettings::GetFloat(std::string_view key, float otherwise) const
{
    return Get(key, otherwise);
}

std::string StoredSettings::GetText(std::string_view key, std::string otherwise) const
{
    return Get(key, std::move(otherwise));
}

void StoredSettings::Set(std::string_view key, Value value)
{
    Values.insert_or_assign(std::string(key), std::move(value));
    HasChanged = true;
}

void StoredSettings::SetInt(std::string_view key, int value)
{
    Set(key, value);
}

void StoredSettings::SetFloat(std::string_view key, float value)
{
    // JSON has no way to write infinity or NaN.
    if (!std::isfinite(value))
        throw ArgumentError(fmt::format("The setting {} can only hold a finite number.", key));
    Set(key, value);
}

void StoredSettings::SetText(std::string_view key, std::string value)
{
    Set(key, std::move(value));
}

void StoredSettings::Delete(std::string_view key)
{
    // Deleting a key that isn't there causes no save, and doesn't cancel an earlier change either.
    HasChanged |= Values.erase(std::string(key)) > 0;
}

void StoredSettings::DeleteAll()
{
    Values.clear();
    HasChanged = true;
}

void StoredSettings::SaveNow()
{
    if (!HasChanged)
        return;
    std::vector<std::string> lines;
    for (const auto& [key, value] : Values) {
        const std::string name = Json::Quote(key);
        if (const auto* const whole = std::get_if<int>(&value))
            lines.push_back(fmt::format("  {}: {}", name, *whole));
        else if (const auto* const number = std::get_if<float>(&value))
            lines.push_back(fmt::format("  {}: {:#}", name, *number)); // always with a point, or it would come back whole
        else
            lines.push_back(fmt::format("  {}: {}", name, Json::Quote(std::get<std::string>(value))));
    }
    MakePrivateFolder(File.parent_path());
    WriteFileWhole(File, fmt::format("{{\n{}\n}}\n", Join(lines, ",\n")));
    // Comes after the write, so that a write that throws leaves the change noted.
    HasChanged = false;
}

} // namespace Orbis

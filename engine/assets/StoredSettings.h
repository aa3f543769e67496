#pragma once
#include "engine/host/System.h"

#include <filesystem>
#include <string_view>
#include <variant>

namespace Orbis {

/// A few values that outlast the run, in the private folder. They are saved by SaveNow and when the engine ends.
/// A key holds one kind of value: asked for another, it gives the default.
class StoredSettings final : public System {
public:
    static StoredSettings& Current();

    StoredSettings();

    bool Has(std::string_view key) const { return Values.contains(key); }
    int GetInt(std::string_view key, int otherwise = 0) const;
    float GetFloat(std::string_view key, float otherwise = 0) const;
    std::string GetText(std::string_view key, std::string otherwise = {}) const;

    void SetInt(std::string_view key, int value);
    void SetFloat(std::string_view key, float value);
    void SetText(std::string_view key, std::string value);
    void Delete(std::string_view key);
    void DeleteAll();

    /// Throws FileError where it can't; the values stay, and the next save tries again.
    void SaveNow();

    void Stop() override { SaveNow(); }

private:
    using Value = std::variant<int, float, std::string>;

    template <class T>
    T Get(std::string_view key, T otherwise) const;
    void Set(std::string_view key, Value value);
    void Read();

    std::filesystem::path File;
    std::map<std::string, Value, std::less<>> Values;
    bool HasChanged = false;
};

} // namespace Orbis

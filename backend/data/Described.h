#pragma once

#include "backend/data/Vocabulary.h"
#include "engine/base/Json.h"

#include <boost/describe.hpp>

#include <filesystem>
#include <map>
#include <vector>

// Content and stored players are plain structs whose members are listed once, with BOOST_DESCRIBE_STRUCT.
namespace Kwex::Backend {

/// A text in several languages. Files write {"en": …, "pt": …}, or one text for all.
struct Words {
    std::map<std::string, std::string> ByLanguage;

    /// Falls back to English.
    std::string In(const std::string& language) const;
};

template <class T>
concept Described = boost::describe::has_describe_members<T>::value;

template <Described T, class Visit>
void ForEachMember(Visit visit)
{
    boost::mp11::mp_for_each<boost::describe::describe_members<T, boost::describe::mod_public>>(visit);
}

/// Fills structs from JSON. What isn't there keeps its default; a mistake throws DataError with file, line and column. So does a
/// member that nobody knows, unless there is a list to name it in.
class Reader {
public:
    explicit Reader(std::string source, std::vector<std::string>* unknown = nullptr);

    template <class T>
    static T FromFile(const std::filesystem::path& file, std::vector<std::string>* unknown = nullptr)
    {
        T read{};
        Reader(file.string(), unknown).Read(ParseFile(file), read);
        return read;
    }

    template <class T>
    static void FromText(std::string_view text, T& into)
    {
        Reader("the command").Read(Orbis::Json::Parse(text, "the command"), into);
    }

    void Read(const Orbis::Json& from, bool& into) const;
    void Read(const Orbis::Json& from, int& into) const;
    void Read(const Orbis::Json& from, double& into) const;
    void Read(const Orbis::Json& from, std::string& into) const;
    void Read(const Orbis::Json& from, Guid& into) const;
    void Read(const Orbis::Json& from, DateTime& into) const;
    void Read(const Orbis::Json& from, TimeSpan& into) const;
    void Read(const Orbis::Json& from, Words& into) const;
    void Read(const Orbis::Json& from, json::value& into) const;

    template <class T>
        requires boost::describe::has_describe_enumerators<T>::value
    void Read(const Orbis::Json& from, T& into) const
    {
        std::string names;
        boost::mp11::mp_for_each<boost::describe::describe_enumerators<T>>(
            [&](auto each) { names.append(names.empty() ? "one of " : ", ").append(each.name); });
        Expect(from, boost::describe::enum_from_string(from.Text.c_str(), into), names);
    }

    template <class T>
    void Read(const Orbis::Json& from, std::vector<T>& into) const
    {
        Expect(from, from.Type == Orbis::Json::Kind::List, "a list");
        into.assign(from.Items.size(), T{});
        for (std::size_t index = 0; index < into.size(); ++index)
            Read(from.Items[index], into[index]);
    }

    template <class T>
    void Read(const Orbis::Json& from, std::map<std::string, T>& into) const
    {
        Expect(from, from.Type == Orbis::Json::Kind::Object, "an object");
        for (std::size_t index = 0; index < from.Items.size(); ++index)
            Read(from.Items[index], into[from.Names[index]]);
    }

    template <Described T>
    void Read(const Orbis::Json& from, T& into) const
    {
        Expect(from, from.Type == Orbis::Json::Kind::Object, "an object");
        std::vector<std::string> known;
        ForEachMember<T>([&](auto member) {
            known.emplace_back(member.name);
            if (const Orbis::Json* const value = from.Find(member.name))
                Read(*value, into.*member.pointer);
        });
        CheckOthers(from, known);
    }

private:
    static Orbis::Json ParseFile(const std::filesystem::path& file);
    template <class T>
    T Expect(const Orbis::Json& from, std::optional<T> parsed, std::string_view expected) const;
    void Expect(const Orbis::Json& from, bool holds, std::string_view expected) const;
    void CheckOthers(const Orbis::Json& from, const std::vector<std::string>& known) const;

    std::string Source;
    std::vector<std::string>* Unknown;
};

/// The reverse of `Reader`.
template <class T>
json::value ToJson(const T& value)
{
    if constexpr (requires { value.ToString(); }) {
        return json::value(value.ToString());
    } else if constexpr (Described<T>) {
        json::object members;
        ForEachMember<T>([&](auto member) { members[member.name] = ToJson(value.*member.pointer); });
        return members;
    } else if constexpr (requires { typename T::mapped_type; }) {
        json::object entries;
        for (const auto& [name, entry] : value)
            entries[name] = ToJson(entry);
        return entries;
    } else if constexpr (std::is_constructible_v<json::value, T>) {
        return json::value(value);
    } else {
        return ArrayOf(value, [](const auto& item) { return ToJson(item); });
    }
}

} // namespace Kwex::Backend

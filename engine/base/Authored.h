#pragma once
#include "engine/base/Json.h"

#include <glm/glm.hpp>

#include <filesystem>
#include <memory>
#include <optional>

namespace Orbis {

/// A value of a file that people write. Whatever is wrong with it is thrown as a DataError with the file and the place.
/// Copies are cheap, and keep the parsed file alive.
class Authored {
public:
    static Authored Read(const std::filesystem::path& file);
    static Authored Parse(std::string_view text, std::string file);
    static Authored Wrap(Json value, std::string file);

    bool Has(std::string_view name) const { return Value->Find(name); }
    std::optional<Authored> Find(std::string_view name) const;
    Authored operator[](std::string_view name) const; // must be there
    Authored operator[](std::size_t index) const;

    bool IsNull() const { return Value->Type == Json::Kind::Null; }
    bool IsNumber() const { return Value->Type == Json::Kind::Number; }
    bool IsText() const { return Value->Type == Json::Kind::Text; }
    bool IsList() const { return Value->Type == Json::Kind::List; }
    bool IsObject() const { return Value->Type == Json::Kind::Object; }
    std::size_t Size() const { return Value->Items.size(); }
    const std::vector<std::string>& Names() const { return Value->Names; } // of an object, in the file's order

    std::vector<Authored> Items() const;                           // must be a list
    std::vector<std::pair<std::string, Authored>> Members() const; // must be an object
    float Number() const;
    int Integer() const;
    const std::string& Text() const;
    bool Flag() const;
    std::vector<float> Numbers() const; // a single number counts as a list of one

    template <int N>
    glm::vec<N, float> Vector() const
    {
        if (!IsList() || Size() < N)
            Fail("a list of " + std::to_string(N) + " numbers");
        glm::vec<N, float> vector;
        for (int i = 0; i < N; i++)
            vector[i] = (*this)[std::size_t(i)].Number();
        return vector;
    }

    float Number(std::string_view name, float otherwise) const { return Has(name) ? (*this)[name].Number() : otherwise; }
    bool Flag(std::string_view name, bool otherwise) const { return Has(name) ? (*this)[name].Flag() : otherwise; }
    std::string Text(std::string_view name, std::string_view otherwise) const
    {
        return Has(name) ? (*this)[name].Text() : std::string(otherwise);
    }

    const Json& Raw() const { return *Value; }
    const std::string& File() const { return From->File; }
    std::string Place() const; // "file:line:column"

    /// Throws "file:line:column: expected …, found …". Without `found` it shows the value.
    [[noreturn]] void Fail(std::string_view expected, std::string_view found = {}) const;

private:
    struct Source {
        std::string File;
        Json Root;
    };

    Authored(std::shared_ptr<const Source> from, const Json& value) : From(std::move(from)), Value(&value) {}

    std::shared_ptr<const Source> From;
    const Json* Value;
};

} // namespace Orbis

#pragma once
#include "engine/base/Json.h"
#include "engine/base/Records.h"
#include "engine/base/TypeRegistry.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// The three rule sets that the program's JSON follows.
struct PluxoSettings {
    /// Settings, text tables, plug-ins: no tags are written, and members may be missing.
    static constexpr RecordRules DefaultSettings{};

    /// Stored documents and replays: every object ends with "_t".
    static constexpr RecordRules DomainSettings = RecordRules::Stored(nullptr);

    /// The backend's API: every member must be there.
    static constexpr RecordRules ModelSettings = RecordRules::Api();
};

/// A rule set of Records.h together with the classes that "_t" may name. Once they are registered, any thread may convert.
class PluxoConverter {
public:
    explicit PluxoConverter(RecordRules settings = PluxoSettings::DefaultSettings) : Settings(settings) {}

    /// Interfaces are passed over.
    template <class T>
    void RegisterType()
    {
        if constexpr (std::is_base_of_v<Shared, T> && !std::is_abstract_v<T>)
            RegisterType(TypeOf<T>());
    }

    /// Throws unless the class can be made without arguments.
    void RegisterType(const Type& type);

    template <class T>
    std::string ToJsonString(const T& value) const
    {
        return WriteRecord(value, Rules());
    }
    static std::string ToJsonString(const Json& tree);

    /// For a class that is Shared, or an interface, ask for a Ref to it.
    template <class T>
    T ToObject(std::string_view json) const
    {
        return ReadRecord<T>(json, Rules());
    }
    template <class T>
    T ToObject(const Json& tree) const
    {
        return ToObject<T>(ToJsonString(tree));
    }

    static Json ToPluxo(std::string_view json) { return Json::Parse(json, "JSON"); }
    template <class T>
        requires(!std::convertible_to<T, std::string_view>)
    Json ToPluxo(const T& value) const
    {
        return ToPluxo(ToJsonString(value));
    }

    RecordRules Rules() const;

private:
    RecordRules Settings;
    TypeRegistry KnownTypes;
};

} // namespace Kwex::Tamber

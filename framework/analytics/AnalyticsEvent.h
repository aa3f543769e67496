#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Type.h"
#include "framework/storage/BaseRoot.h"

#include <functional>
#include <optional>
#include <typeindex>

namespace Kwex::Tamber {

/// A text, and for a number the number too: some destinations take only the one, some prefer the other.
struct AnalyticsEventParameterValue {
    static void Describe(TypeBuilder<AnalyticsEventParameterValue>& type);

    AnalyticsEventParameterValue() = default;
    AnalyticsEventParameterValue(std::string text) : Value(std::move(text)) {}
    AnalyticsEventParameterValue(const char* text) : Value(text) {}
    AnalyticsEventParameterValue(double number);
    AnalyticsEventParameterValue(float number);
    AnalyticsEventParameterValue(std::int64_t number);
    AnalyticsEventParameterValue(int number) : AnalyticsEventParameterValue(std::int64_t{number}) {}
    AnalyticsEventParameterValue(bool) = delete; // flags travel as FlagText

    bool IsDouble() const { return DoubleValue.has_value(); }
    bool IsLong() const { return LongValue.has_value(); }

    std::optional<std::string> Value;
    std::optional<double> DoubleValue;
    std::optional<std::int64_t> LongValue;
};

/// A JSON object whose members keep their order, which a std::map would lose.
template <class T>
struct NamedValues : std::vector<std::pair<std::string, T>> {
    using std::vector<std::pair<std::string, T>>::vector;

    /// Null where there is none.
    const T* Find(std::string_view name) const
    {
        for (const auto& [key, value] : *this)
            if (key == name)
                return &value;
        return nullptr;
    }
};

using AnalyticsParameters = NamedValues<AnalyticsEventParameterValue>;

/// A parameter that the hub adds to the copies of some sinks.
struct AnalyticsDefaultParameter {
    std::string Name;
    std::function<AnalyticsEventParameterValue()> ParameterValue; // asked anew for each copy
    std::optional<std::vector<std::type_index>> Sinks;            // their classes; absent for all
};

/// Something that has happened, and which destinations want to know. Stored while the backend can't be reached.
class AnalyticsEvent final : public BaseRoot {
public:
    static void Describe(TypeBuilder<AnalyticsEvent>& type);

    AnalyticsEvent();
    explicit AnalyticsEvent(std::string name, AnalyticsParameters parameters = {});

    const AnalyticsParameters& Parameters() const { return Values; }

    /// Throws ArgumentError for a name that is taken.
    void AddParameter(std::string name, AnalyticsEventParameterValue value);

    /// The copy for a sink of this class: with an identity and a date of its own, and the defaults that are meant for it.
    Ref<AnalyticsEvent> AddDefaultParamsToSink(
        const std::vector<AnalyticsDefaultParameter>& defaults, std::type_index sink) const;

    Ref<AnalyticsEvent> ToAppsflyer(bool flag = true) { return With(SendToAppsflyer, flag); }
    Ref<AnalyticsEvent> ToBi(bool flag = true) { return With(SendToBi, flag); }
    Ref<AnalyticsEvent> ToSmartlook(bool flag = true) { return With(SendToSmartlook, flag); }
    Ref<AnalyticsEvent> ToAppsFlyerAdRevenue(bool flag = true) { return With(SendToAppsFlyerAdRevenue, flag); }

    /// Several lines, for debugging.
    std::string ToString() const;

    std::string Name;
    DateTime Date;
    bool SendToAppsflyer = false;
    bool SendToBi = false; // the backend
    bool SendToSmartlook = false;
    bool SendToAppsFlyerAdRevenue = false;

private:
    Ref<AnalyticsEvent> With(bool& destination, bool flag);

    AnalyticsParameters Values;
};

} // namespace Kwex::Tamber

template <class T>
struct Orbis::TypeMaker<Kwex::Tamber::NamedValues<T>> {
    using Map = Kwex::Tamber::NamedValues<T>;

    static void Make(Type& type)
    {
        MakeValueType<Map>(type, "Map", TypeKind::Map, &TypeOf<T>);
        type.Key = &TypeOf<std::string>;
        type.Count = [](const void* map) { return static_cast<const Map*>(map)->size(); };
        type.Resize = [](void* map, std::size_t) { static_cast<Map*>(map)->clear(); };
        type.Insert = [](void* map, const std::function<void(void*)>& fillKey) -> void* {
            auto& entry = static_cast<Map*>(map)->emplace_back();
            fillKey(&entry.first);
            return &entry.second;
        };
        type.ForEach = [](const void* map, const std::function<void(const void*, const void*)>& visit) {
            for (const auto& entry : *static_cast<const Map*>(map))
                visit(&entry.first, &entry.second);
        };
    }
};

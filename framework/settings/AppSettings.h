#pragma once
#include "framework/json/PluxoConverter.h"
#include "framework/settings/Settings.h"

#include <map>

namespace Kwex::Tamber {

/// The program's fixed configuration, `tamber/appsettings.json`: one object for each settings interface.
class AppSettings final : public Shared {
public:
    /// Knows the framework's three entries. Further classes are found among `types`.
    explicit AppSettings(Json document, const TypeRegistry* types = nullptr);

    /// The document's entries take the place of those of the same keys. Before they are asked for.
    void Override(Json document) { Overriding = std::move(document); }

    /// Built on the first request and shared from then on. Logs and throws where the entry is missing or wrong.
    template <std::derived_from<ISettings> T>
    Ref<T> Get()
    {
        Ref<ISettings>& known = Cache[&TypeOf<T>()];
        if (!known) {
            Ref<T> built;
            Read(TypeOf<Ref<T>>(), &built);
            known = built;
            OverrideFromEnvironment(*known);
        }
        return known.As<T>();
    }

private:
    void Read(const Type& refType, void* ref) const;
    static void OverrideFromEnvironment(ISettings& settings);

    Json Document;
    Json Overriding;
    PluxoConverter Converter;
    std::map<const Type*, Ref<ISettings>> Cache;
};

} // namespace Kwex::Tamber

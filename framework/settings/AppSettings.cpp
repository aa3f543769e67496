/*
 * Turns the settings document into typed objects. The constructor tells the converter which
 * classes it may build, Read finds an entry by the described name of its interface and has the
 * converter fill the object, and the environment is applied last, on top of the file's values.
 */
#include "framework/settings/AppSettings.h"

#include "framework/logging/Log.h"

#include <fmt/format.h>

#include <cstdlib>

namespace Kwex::Tamber {

AppSettings::AppSettings(Json document, const TypeRegistry* types) : Document(std::move(document))
{
    Converter.RegisterType<TamberSettings>();
    Converter.RegisterType<BuildInfoSettings>();
    Converter.RegisterType<AddressablesSettings>();
    if (!types)
        return;
    // A type without Create can't be built from an entry, so it isn't registered.
    for (const Type* const type : types->All())
        if (type->Create && type->Is(TypeOf<ISettings>()))
            Converter.RegisterType(*type);
}

void AppSettings::Read(const Type& refType, void* ref) const
{
    const std::string_view key = refType.Element().Name;
    try {
        // An overriding entry replaces the whole object: members it lacks are not filled in from
        // Document.
        const Json* const overriding = Overriding.Find(key);
        const Json* const entry = overriding ? overriding : Document.Find(key);
        if (!entry || entry->Type != Json::Kind::Object)
            throw NotFoundError("The settings file holds no object under that key.");
        ReadRecord(Converter.ToJsonString(*entry), refType, ref, Converter.Rules());
    } catch (const Error&) {
        // Logged here, as the error thrown next names only the key.
        Log::E(this, std::current_exception());
        throw InvalidOperationError(fmt::format("Erro ao buscar [{}]. Execute Zelvane > Tamber > Force Settings Update", key));
    }
}

/// The local backend's address and authority are known only once it runs.
void AppSettings::OverrideFromEnvironment(ISettings& settings)
{
    const auto take = [](const char* variable, std::string& setting) {
        const char* const value = std::getenv(variable);
        // A variable that is set but empty counts as unset.
        if (!value || !*value)
            return false;
        setting = value;
        return true;
    };
    if (auto* const tamber = dynamic_cast<ITamberSettings*>(&settings)) {
        if (take("VALDOR_BASE_URL", tamber->BaseUrl))
            tamber->HubHost.clear(); // that of the former backend
        take("VALDOR_AUTHORITY", tamber->TrustedAuthority);
    }
}

} // namespace Kwex::Tamber

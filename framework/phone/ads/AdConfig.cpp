/*
 * Stores advert settings only after checking them: blank texts, a negative timeout, a repeated
 * settings key and an empty player id all end in an exception. The constructor uses the same
 * setters as later changes, so a refused value there leaves no object behind. A default-built
 * AdTypeConfig starts empty and is checked only as its setters are called.
 */
#include "framework/phone/ads/AdConfig.h"

#include "engine/base/Errors.h"
#include "engine/base/Text.h"

namespace Kwex::Tamber {

namespace {

void RequireAdText(std::string_view text, const std::string& name)
{
    if (IsBlank(text))
        throw ArgumentError("AdUnit " + name + " cannot be null or white space");
}

} // namespace

AdTypeConfig::AdTypeConfig(bool enabled, std::string adUnit, std::string server, TimeSpan timeout, const AdSettings& settings)
    : Enabled(enabled)
{
    SetAdUnit(std::move(adUnit));
    SetServer(std::move(server));
    SetTimeout(timeout);
    AddSettings(settings);
}

void AdTypeConfig::SetAdUnit(std::string adUnit)
{
    RequireAdText(adUnit, "adUnit");
    Unit = std::move(adUnit);
}

void AdTypeConfig::SetServer(std::string server)
{
    RequireAdText(server, "server");
    ServerName = std::move(server);
}

void AdTypeConfig::SetTimeout(TimeSpan timeout)
{
    if (timeout < TimeSpan())
        throw ArgumentError("AdUnit timeout cannot be less than or equals zero");
    LoadTimeout = timeout;
}

void AdTypeConfig::AddSettings(const std::string& key, const std::string& value)
{
    RequireAdText(key, "settings key");
    RequireAdText(value, "settings value");
    // An existing key makes emplace report false and leaves the map alone, so a repeated key
    // throws while its first value stays.
    if (!Extras.emplace(key, value).second)
        throw ArgumentError("The ad unit has a setting \"" + key + "\" already.");
}

void AdTypeConfig::AddSettings(const AdSettings& settings)
{
    for (const auto& [key, value] : settings) {
        // Checked before the single-pair overload does so, which gives a bad pair the message
        // about the dictionary.
        if (IsBlank(key) || IsBlank(value))
            throw ArgumentError("One of the settings in the dictionary is invalid");
        AddSettings(key, value);
    }
}

AdServiceConfig::AdServiceConfig(Guid playerId) : PlayerId(playerId)
{
    if (playerId.IsEmpty())
        throw InvalidOperationError("Builder cannot build a config with a invalid 'PlayerId'");
}

} // namespace Kwex::Tamber

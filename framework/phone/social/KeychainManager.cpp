#include "framework/phone/social/KeychainManager.h"

#include "framework/phone/ports/Keychain.h"

namespace Kwex::Tamber {

namespace {

constexpr const char* TokenKey = "icloud_player_token_key";
constexpr const char* CountryKey = "icloud_player_country_key";
constexpr const char* LanguageKey = "icloud_player_language_key";

} // namespace

bool KeychainManager::Supported() const
{
    return GetPort<IKeychain>()->Exists();
}

void KeychainManager::Write(const KeychainData& data)
{
    const Ref<IKeychain> keychain = GetPort<IKeychain>();
    keychain->Save(TokenKey, data.Token.ToString());
    keychain->Save(CountryKey, data.Country);
    keychain->Save(LanguageKey, data.Language);
}

std::optional<KeychainData> KeychainManager::Read() const
{
    const Ref<IKeychain> keychain = GetPort<IKeychain>();
    const std::optional<Guid> token = Guid::Parse(keychain->Get(TokenKey));
    if (!token)
        return std::nullopt;
    return KeychainData{*token, keychain->Get(CountryKey), keychain->Get(LanguageKey)};
}

void KeychainManager::ClearAllData()
{
    for (const char* const key : {TokenKey, CountryKey, LanguageKey})
        GetPort<IKeychain>()->Remove(key);
}

void KeychainManager::ForceSynchronize()
{
    GetPort<IKeychain>()->Synchronize();
}

} // namespace Kwex::Tamber

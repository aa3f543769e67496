#include "game/modes/flagtrail/CtvFlagManager.h"

#include "engine/graphics/Sprite.h"
#include "framework/application/Lookups.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"
#include "game/widgets/modes/FlagConfig.h"

namespace Kwex::Valdor {

void CtvFlagManager::Describe(TypeBuilder<CtvFlagManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctv.CtvFlagManager");
    type.Base<Component>();
    type.Required("FlagConfigManager", &CtvFlagManager::FlagConfigManager);
}
LIST_TYPE(CtvFlagManager);

Ref<FlagConfig> CtvFlagManager::GetFlagConfig(std::string_view isoCode) const
{
    Ref<FlagConfig> config = FlagConfigManager->GetFlagConfig(isoCode);
    if (!config)
        throw ArgumentError("Flag config not found, ISO Code " + std::string(isoCode));
    return config;
}

Task<Ref<Sprite>> CtvFlagManager::GetFlag(Ref<FlagConfig> config)
{
    const auto loaded = co_await GetService<ICharacterAssetsLoadingService>()->AddressablesManager()->LoadAsset(config->Image);
    if (loaded.Exception)
        std::rethrow_exception(loaded.Exception);

    constexpr Vector2 ClearFrame{27}; // around each picture of the package
    co_return MakeRef<Sprite>(loaded.Data, Rect::At(ClearFrame, Vector2(loaded.Data->Size()) - 2.f * ClearFrame));
}

} // namespace Kwex::Valdor

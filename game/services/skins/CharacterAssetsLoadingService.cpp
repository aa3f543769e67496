#include "game/services/skins/CharacterAssetsLoadingService.h"

#include "engine/base/Require.h"

namespace Kwex::Valdor {

CharacterAssetsLoadingService::CharacterAssetsLoadingService(
    const Tamber::ServiceUtils& utils, Ref<Tamber::IAddressablesManager> addressablesManager)
    : GameService(utils), Addressables(Require::NotNull(std::move(addressablesManager), "addressablesManager"))
{
}

Task<Tamber::AddressablesResponse> CharacterAssetsLoadingService::LoadSkinCollections()
{
    // A handle that isn't kept goes with its response: after a failure neither collection stays loaded.
    const auto skinsLoad = Addressables->LoadAsset<Valdor::SkinCollection>(SkinCollectionLabel);
    const auto coloursLoad = Addressables->LoadAsset<Valdor::SkinColorCollection>(SkinColorCollectionLabel);
    const auto skins = co_await skinsLoad;
    if (skins.Fail())
        co_return skins;
    const auto colours = co_await coloursLoad;
    if (colours.Fail())
        co_return colours;

    Skins = skins.Data;
    Colours = colours.Data;
    Handles = {skins.OperationHandle, colours.OperationHandle};
    co_return skins;
}

void CharacterAssetsLoadingService::Shutdown()
{
    Addressables->Release(std::exchange(Handles, {}));
}

} // namespace Kwex::Valdor

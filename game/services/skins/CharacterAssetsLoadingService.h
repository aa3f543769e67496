#pragma once
#include "game/services/GameService.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"

namespace Kwex::Valdor {

class CharacterAssetsLoadingService final : public GameService,
                                            public ICharacterAssetsLoadingService,
                                            public Tamber::IShutdownListener {
public:
    static constexpr const char* SkinCollectionLabel = "skins/SkinCollection.json";
    static constexpr const char* SkinColorCollectionLabel = "skins/SkinColorsCollection.json";

    CharacterAssetsLoadingService(const Tamber::ServiceUtils& utils, Ref<Tamber::IAddressablesManager> addressablesManager);

    Ref<Tamber::IAddressablesManager> AddressablesManager() const override { return Addressables; }
    Ref<Valdor::SkinCollection> SkinCollection() const override { return Skins; }
    Ref<Valdor::SkinColorCollection> SkinColorCollection() const override { return Colours; }
    void InitializePad() override { Addressables->InitializePad(); }
    Task<Tamber::AddressablesResponse> LoadSkinCollections() override;

    void Shutdown() override;

private:
    const Ref<Tamber::IAddressablesManager> Addressables;
    Ref<Valdor::SkinCollection> Skins;
    Ref<Valdor::SkinColorCollection> Colours;
    std::vector<Tamber::AddressableHandle> Handles;
};

} // namespace Kwex::Valdor

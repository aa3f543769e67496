#pragma once
#include "framework/assets/AddressablesManager.h"
#include "game/services/Service.h"
#include "game/services/skins/SkinCollection.h"
#include "game/services/skins/SkinColorCollection.h"

namespace Kwex::Valdor {

/// Holds the catalogues of all skins and colours that the game can draw.
class ICharacterAssetsLoadingService : public virtual Tamber::IService {
public:
    virtual Ref<Tamber::IAddressablesManager> AddressablesManager() const = 0;

    // Null until both are loaded.
    virtual Ref<Valdor::SkinCollection> SkinCollection() const = 0;
    virtual Ref<Valdor::SkinColorCollection> SkinColorCollection() const = 0;

    virtual void InitializePad() = 0;
    virtual Task<Tamber::AddressablesResponse> LoadSkinCollections() = 0;

    Ref<SkinDefinition> GetSkinDefinition(int skinNumber) const { return SkinCollection()->GetByNumber(skinNumber); }
    SkinColorDefinition GetSkinColorDefinition(int skinColorId) const { return SkinColorCollection()->GetById(skinColorId); }
    std::vector<Ref<SkinDefinition>> GetSkinsByRarity(CharacterSkinRarity rarity) const
    {
        return SkinCollection()->GetByRarity(rarity);
    }
};

} // namespace Kwex::Valdor

#include "game/services/skins/CharacterSkinService.h"

#include "game/services/Answers.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"
#include "game/wire/skins/Skins.h"

namespace Kwex::Valdor {

Task<ServiceResponseOf<Ref<CharacterSkinList>>> CharacterSkinService::GetSkins()
{
    co_return Mapped(co_await ApiCaller->Call<Wire::CharacterSkinList>(EndPoints::Character_Skin_List));
}

Task<ServiceResponseOf<Ref<CharacterSkinColorList>>> CharacterSkinService::GetSkinColors()
{
    co_return Mapped(co_await ApiCaller->Call<Wire::CharacterSkinColorList>(EndPoints::Character_Skin_Color_List));
}

Task<ServiceResponse> CharacterSkinService::LoadSkins()
{
    const auto response = co_await GetSkins();
    if (response.Ok) {
        GetService<ICharacterAssetsLoadingService>()->SkinCollection()->UpdateSkinCollection(*response.Data);
        Skins = response.Data;
    }
    co_return response;
}

Task<ServiceResponseOf<Ref<CharacterSkinAndColorList>>> CharacterSkinService::GetSkinsAndColors()
{
    using Response = ServiceResponseOf<Ref<CharacterSkinAndColorList>>;
    const auto skinsCall = GetSkins();
    const auto coloursCall = GetSkinColors();
    const auto skins = co_await skinsCall;
    const auto colours = co_await coloursCall;
    if (skins.Fail())
        co_return Response(nullptr, skins);
    if (colours.Fail())
        co_return Response(nullptr, colours);
    co_return Response(MakeRef<CharacterSkinAndColorList>(skins.Data, colours.Data), skins);
}

Task<ServiceResponse> CharacterSkinService::EquipSkin(Ref<ICharacterSkin> characterSkin, ItemEquipSource source)
{
    return Equip(EndPoints::Character_Skin_Equip, characterSkin->Id, characterSkin->Custom->SkinId, ItemType::Skin, source);
}

Task<ServiceResponse> CharacterSkinService::EquipSkinColor(Ref<CharacterSkinColor> characterSkinColor, ItemEquipSource source)
{
    return Equip(
        EndPoints::Character_Skin_Color_Equip, characterSkinColor->Id, characterSkinColor->Number, ItemType::SkinColor, source);
}

Task<ServiceResponse> CharacterSkinService::Equip(
    Tamber::ServiceEndPointCode endPoint, Guid id, int number, ItemType type, ItemEquipSource source)
{
    const auto body = Tamber::HttpData().AddField("request", Wire::CharacterSkinRequest{id});
    const Tamber::ApiResponse response = co_await ApiCaller->Call(endPoint, body);
    if (response.Ok)
        GetService<IValdorAnalyticsService>()->ItemEquipped(std::to_string(number), type, source);
    co_return response;
}

} // namespace Kwex::Valdor

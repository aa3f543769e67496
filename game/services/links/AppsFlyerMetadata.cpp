#include "game/services/links/AppsFlyerMetadata.h"

#include "engine/base/Lists.h"
#include "engine/base/Type.h"
#include "framework/locale/LocaleService.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<LinkType>& type)
{
    type.Name("Kwex.Valdor.LinkType");
    type.Value("Unknown", LinkType::Unknown);
    type.Value("GameShare", LinkType::GameShare);
    type.Value("PartyInvite", LinkType::PartyInvite);
    type.Value("FriendshipInvite", LinkType::FriendshipInvite);
}

Tamber::LinkParameters AppsFlyerMetadata::Generate(
    LinkType linkType, const Tamber::ILocaleService& localeService, const Tamber::LinkParameters& metadata)
{
    Tamber::LinkParameters parameters{{"Type", NameOf(linkType)}, {"lang", localeService.Locale()->Language()->Code()}};
    for (const auto& [name, value] : metadata) {
        if (FindBy(parameters, &Tamber::LinkParameters::value_type::first, name))
            throw ArgumentError("A link can't carry \"" + name + "\" twice.");
        parameters.emplace_back(name, value);
    }
    return parameters;
}

} // namespace Kwex::Valdor

/*
 * Writes and reads the parameters by which the game knows its own links. Generate stores the type
 * under its member's name, and TryGetLinkType finds it again through the same type description.
 * The names are therefore part of the link format: after a renaming, links that are already shared
 * could no longer be read.
 */
#include "game/services/links/AppsFlyerMetadata.h"

#include "engine/base/Lists.h"
#include "engine/base/Text.h"
#include "engine/base/Type.h"
#include "framework/locale/LocaleService.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<LinkType>& type)
{
    type.Name("Kwex.Valdor.LinkType");
    type.Value<LinkType::Unknown>();
    type.Value<LinkType::GameShare>();
    type.Value<LinkType::PartyInvite>();
    type.Value<LinkType::FriendshipInvite>();
}

Tamber::LinkParameters AppsFlyerMetadata::Generate(
    LinkType linkType, const Tamber::ILocaleService& localeService, const Tamber::LinkParameters& metadata)
{
    Tamber::LinkParameters parameters{{"Type", NameOf(linkType)}, {"lang", localeService.Locale()->Language()->Code()}};
    for (const auto& [name, value] : metadata) {
        // Checked against the growing list, so this catches a caller's own "Type" or "lang" as
        // well as a name that the caller gives twice.
        if (FindBy(parameters, &Tamber::LinkParameters::value_type::first, name))
            throw ArgumentError("A link can't carry \"" + name + "\" twice.");
        parameters.emplace_back(name, value);
    }
    return parameters;
}

std::optional<LinkType> AppsFlyerMetadata::TryGetLinkType(const std::map<std::string, std::string>& metadata)
{
    const std::string* const text = FindValue(metadata, "Type");
    if (!text)
        return std::nullopt;
    // The name is tried first, then the number: "PartyInvite" and "2" both give PartyInvite. A
    // number is not checked against the members, so "9" comes back as a LinkType that is none of
    // them, and the caller has to deal with it.
    if (const auto named = TypeOf<LinkType>().FindValue(*text))
        return static_cast<LinkType>(*named);
    if (const auto number = ParseNumber<int>(*text))
        return static_cast<LinkType>(*number);
    throw InvalidOperationError("O tipo de link no meta dado não existe. \"" + *text + "\"");
}

} // namespace Kwex::Valdor

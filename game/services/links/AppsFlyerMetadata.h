#pragma once
#include "framework/phone/ports/Attribution.h"
#include "game/domain/Record.h"

namespace Kwex::Tamber {
class ILocaleService;
}

namespace Kwex::Valdor {

/// Links carry the members' names.
enum class LinkType { Unknown, GameShare, PartyInvite, FriendshipInvite };

void Describe(TypeBuilder<LinkType>& type);

namespace AppsFlyerMetadata {

/// What a link of the game carries: "Type", "lang", then the caller's own. Throws ArgumentError for a name that stands twice.
Tamber::LinkParameters Generate(
    LinkType linkType, const Tamber::ILocaleService& localeService, const Tamber::LinkParameters& metadata = {});

/// Nothing for data that comes from no link of the game. Throws for a "Type" that is neither a member's name nor a number.
std::optional<LinkType> TryGetLinkType(const std::map<std::string, std::string>& metadata);

} // namespace AppsFlyerMetadata

} // namespace Kwex::Valdor

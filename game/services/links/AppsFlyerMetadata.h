#pragma once
#include "framework/phone/ports/InviteLinks.h"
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

} // namespace AppsFlyerMetadata

} // namespace Kwex::Valdor

#pragma once

#include "backend/world/World.h"

/// The shapes that more than one answer or push is made of. They are typed here a second time on purpose: were they the
/// game's own classes, a misspelt name would agree with itself.
namespace Kwex::Backend::Wire {

json::object Cost(const Price& price);
json::object CharacterSkin(const Economy& economy, const Skin& skin, const Player& owner, const std::string& language);
json::object Spin(const Economy& economy, const std::string& name);
json::object TimedReward(const World& world, const Player& player);

/// Id, profile, look and level: what a public profile and an account conflict begin with.
json::object PlayerBasic(const World& world, const Player& player);
json::object Level(const Economy& economy, const Player& player);
json::object Counters(const Statistics& stats);
int Power(const Economy& economy, const Player& player);

/// The same value as the hub spells it: every member's name begins in lower case.
json::value InLowerCamelCase(const json::value& value);

/// An authored value for one caller: {"en": …} becomes one text, and "~/pages/…" an address of this backend.
json::value Localised(const World& world, const json::value& value, const std::string& language);
std::string PageUrl(const World& world, std::string_view name, const std::string& language);

} // namespace Kwex::Backend::Wire

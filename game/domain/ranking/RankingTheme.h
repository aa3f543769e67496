/*
 * Declares the themes of a ranking event, with Unknown for none set.
 */
#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

enum class RankingTheme { Unknown, Star, Moon, Cloud, Donut, Duck };
void Describe(TypeBuilder<RankingTheme>& type);

} // namespace Kwex::Valdor

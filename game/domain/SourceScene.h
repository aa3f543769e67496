#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

/// The screen from which another was opened. Reports carry the members' names.
enum class SourceScene { Unknown, Home, Reward, Party, Customization, Shop, Friends = 8, News = 9 };

void Describe(TypeBuilder<SourceScene>& type);

} // namespace Kwex::Valdor

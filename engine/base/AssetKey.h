#pragma once
#include "engine/base/Ref.h"

#include <string>

namespace Orbis {

/// What every AssetRef consists of, whatever it leads to: a member of TypeKind::Asset may be read as one.
struct AssetKey {
    std::string Key;
    mutable Ref<Shared> Loaded;
    mutable bool HasFailed = false;
};

} // namespace Orbis

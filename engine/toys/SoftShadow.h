#pragma once
#include "engine/graphics/Picture.h"

namespace Orbis {

/// The pixels that WithSoftShadow adds on every side of a picture of that height.
int SoftShadowMargin(int height);

/// The picture over its own faint shadow, which lies a little lower.
Picture WithSoftShadow(const Picture& picture);

} // namespace Orbis

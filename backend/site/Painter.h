#pragma once

#include "backend/data/Content.h"

namespace Kwex::Backend {

/// A picture of the gallery as a PNG file's bytes.
std::string Paint(const Gallery& gallery, const Picture& picture);

} // namespace Kwex::Backend

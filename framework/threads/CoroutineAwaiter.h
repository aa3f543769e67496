#pragma once
#include "engine/objects/Component.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// Carries all of ZTask's waits, which end with it.
class CoroutineAwaiter final : public Component {
public:
    static void Describe(TypeBuilder<CoroutineAwaiter>& type);
};

} // namespace Kwex::Tamber

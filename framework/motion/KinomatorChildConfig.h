#pragma once
#include "framework/design/KeltoViewBase.h"

namespace Kwex::Tamber {

/// On a child that the animator of its parent should not take for its first one, such as a glow behind the content.
class KinomatorChildConfig final : public KeltoViewBase {
public:
    static void Describe(TypeBuilder<KinomatorChildConfig>& type);

    bool IgnoredAsFirstChild = true;
};

} // namespace Kwex::Tamber

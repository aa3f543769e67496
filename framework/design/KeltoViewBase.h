#pragma once
#include "engine/objects/Component.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// The base of the toolkit's animators, effects and customizers.
class KeltoViewBase : public Component {
public:
    static void Describe(TypeBuilder<KeltoViewBase>& type);

    /// The heading that an inspector shows.
    std::string InspectorTitle;
    std::string InspectorSubTitle;
};

/// A view that is one item among others.
class KeltoUItemViewBase : public KeltoViewBase {
public:
    static void Describe(TypeBuilder<KeltoUItemViewBase>& type);

    std::string ItemName;
    std::string Id;
};

/// The base of the toolkit's assets.
class KeltoSoBase : public Shared {
public:
    static void Describe(TypeBuilder<KeltoSoBase>& type);

    std::string ItemName;
    std::string Id;
};

} // namespace Kwex::Tamber

#pragma once
#include "engine/objects/Component.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// Keeps layouts off its object, or off all below it in those layouts that list its object.
class DsLayoutIgnore final : public Component {
public:
    static void Describe(TypeBuilder<DsLayoutIgnore>& type);

    bool IgnoreSelf = false;
    bool IgnoreChildren = false;
};

} // namespace Kwex::Tamber

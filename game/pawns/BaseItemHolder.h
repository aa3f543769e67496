#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// A place from which something can be taken, so that a bot can ask whether the way there still pays.
class BaseItemHolder : public Component {
public:
    static void Describe(TypeBuilder<BaseItemHolder>& type);

    virtual bool HasItem() const = 0;
};

} // namespace Kwex::Valdor

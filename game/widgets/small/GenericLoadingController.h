#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// What a part of a screen shows while its data is on the way.
class GenericLoadingController final : public Component {
public:
    static void Describe(TypeBuilder<GenericLoadingController>& type);

    void Show();
    void Hide();
};

} // namespace Kwex::Valdor

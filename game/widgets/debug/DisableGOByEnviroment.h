#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

enum class DisableMode { Disable, Destroy };
void Describe(TypeBuilder<DisableMode>& type);

/// Takes its object out of the kinds of build that it is not meant for, before anything in the scene starts.
class DisableGOByEnviroment final : public Component {
public:
    static void Describe(TypeBuilder<DisableGOByEnviroment>& type);

    void DisableThis();

    bool AvailableOnDev = false;
    bool AvailableOnHom = false; ///< staging
    bool AvailableOnPrd = false;
    DisableMode DisableStrategy = DisableMode::Disable;

private:
    void OnCreated() override;
};

} // namespace Kwex::Valdor

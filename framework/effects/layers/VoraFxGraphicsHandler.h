#pragma once
#include "engine/objects/Component.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// Tells once that its object has started, or has been switched off before it could.
class VoraFxGraphicsHandler final : public Component {
public:
    static void Describe(TypeBuilder<VoraFxGraphicsHandler>& type);

    /// Joins those that are there.
    void SetCallback(std::function<void()> action) { CallBack.push_back(std::move(action)); }
    void CheckStart();

private:
    void OnStarted() override { CheckStart(); }
    void OnDisabled() override { CheckStart(); }

    std::vector<std::function<void()>> CallBack;
    bool HasStarted = false;
};

} // namespace Kwex::Tamber

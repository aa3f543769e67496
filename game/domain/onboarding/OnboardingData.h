#pragma once
#include "engine/base/Type.h"
#include "framework/storage/BaseRoot.h"
#include "game/domain/onboarding/Onboardings.h"

namespace Kwex::Valdor {

/// The player's way through the tutorial, kept on the device.
class OnboardingData : public Tamber::BaseRoot {
public:
    static void Describe(TypeBuilder<OnboardingData>& type);

    OnboardingData();

    /// Adds the flows that the record lacks, as one of an older version may.
    void CreateOnboardingsIfNotExists();

    template <class Flow>
    Ref<Flow> Get() const
    {
        return Find<Flow>("obter");
    }

    template <class Flow>
    void Complete()
    {
        Find<Flow>("completar")->SetCompleted();
    }

    OnboardingList Onboardings;

private:
    template <class Flow>
    Ref<Flow> Find(std::string_view purpose) const
    {
        for (const Ref<BaseOnboarding>& known : Onboardings)
            if (Ref<Flow> flow = known.As<Flow>())
                return flow;
        ThrowNotRegistered(purpose, TypeOf<Flow>().Name);
    }

    [[noreturn]] static void ThrowNotRegistered(std::string_view purpose, std::string_view flow);
    void AddIfMissing(Ref<BaseOnboarding> flow);
};

} // namespace Kwex::Valdor

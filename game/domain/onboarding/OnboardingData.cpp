/*
 * Keeps the player's onboarding flows in one list and fills in those that are missing.
 * CreateOnboardingsIfNotExists offers a new object for each known flow, and AddIfMissing keeps it
 * only if its flow type isn't held yet. Repeating the call therefore adds nothing and leaves the
 * held flows with their state.
 */
#include "game/domain/onboarding/OnboardingData.h"

#include "engine/base/Lists.h"
#include "framework/utilities/GuidExtensions.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void OnboardingData::Describe(TypeBuilder<OnboardingData>& type)
{
    type.Name("Kwex.Valdor.Domain.Onboarding.OnboardingData");
    type.Base<Tamber::IRoot>();
    type.Member("Id", &OnboardingData::Id);
    type.Member("Onboardings", &OnboardingData::Onboardings);
}
LIST_TYPE(OnboardingData);

OnboardingData::OnboardingData() : BaseRoot(Tamber::GuidExtensions::One) {}

void OnboardingData::CreateOnboardingsIfNotExists()
{
    AddIfMissing(MakeRef<FirstMiniGameOnboarding>());
    AddIfMissing(MakeRef<SecondMiniGameOnboarding>());
    AddIfMissing(MakeRef<ThirdMiniGameOnboarding>());
    AddIfMissing(MakeRef<NicknameOnboarding>());
    AddIfMissing(MakeRef<FirstMatchOnboarding>());
    AddIfMissing(MakeRef<LumoRoadOnboarding>());
    AddIfMissing(MakeRef<LumoRoadFirstRedeemOnboarding>());
    AddIfMissing(MakeRef<LumoRoadSecondOpenOnboarding>());
    AddIfMissing(MakeRef<LumoRoadThirdOpenOnboarding>());
}

void OnboardingData::ThrowNotRegistered(std::string_view purpose, std::string_view flow)
{
    // The purpose fills the place of a verb in the Portuguese sentence, so callers should pass an
    // infinitive.
    throw InvalidOperationError(fmt::format(R"(Tentando {} um onboarding de tipo "{}" não registrado)", purpose, flow));
}

void OnboardingData::AddIfMissing(Ref<BaseOnboarding> flow)
{
    // Read before flow is moved into the list, as flow is null after that.
    const OnboardingFlowType type = flow->FlowType();
    if (type == OnboardingFlowType::Unknown)
        throw InvalidOperationError("Tentando registrar um onboarding sem FlowType definido");
    const auto* const known = FindBy(Onboardings, &BaseOnboarding::FlowType, type);
    if (!known) {
        Onboardings.push_back(std::move(flow));
        return;
    }
    const BaseOnboarding& held = **known;
    const BaseOnboarding& added = *flow;
    // The references make typeid compare the actual classes. The same class means the flow is
    // already there and the new object is dropped; a different class claiming the same flow type
    // is an error.
    if (typeid(held) != typeid(added))
        throw InvalidOperationError(fmt::format(R"(Tentando registrar um flow type "{}" já registrado)", NameOf(type)));
}

} // namespace Kwex::Valdor

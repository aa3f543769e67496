/*
 * Carries the round's result into the qualification scene; the reference can't be exchanged after
 * construction.
 */
#pragma once

namespace Kwex::Valdor {

struct QualificationSceneData final : ISceneData {
    explicit QualificationSceneData(Ref<Valdor::RoundResult> roundResult) : RoundResult(std::move(roundResult)) {}
    std::string SceneName() const override { return "Qualification"; }

    const Ref<Valdor::RoundResult> RoundResult;
};

} // namespace Kwex::Valdor

#pragma once

namespace Kwex::Valdor {

struct MatchPodiumSceneData final : ISceneData {
    explicit MatchPodiumSceneData(Ref<Valdor::RoundResult> roundResult) : RoundResult(std::move(roundResult)) {}
    std::string SceneName() const override { return "MatchPodium"; }

    const Ref<Valdor::RoundResult> RoundResult;
};

} // namespace Kwex::Valdor

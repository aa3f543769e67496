#pragma once
#include "game/widgets/BaseValdorScene.h"

namespace Kwex::Valdor {

struct DontDestroyOnLoadSceneData final : ISceneData {
    std::string SceneName() const override { return "DontDestroyOnLoad"; }
};

/// The scene of what stays through all screens, such as the top bar. The start-up builds it; it has no file.
class DontDestroyOnLoadScene final : public BaseValdorSceneOf<DontDestroyOnLoadSceneData> {
public:
    static void Describe(TypeBuilder<DontDestroyOnLoadScene>& type);

private:
    Task<> DidLoad() override;
};

} // namespace Kwex::Valdor

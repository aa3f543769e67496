#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

namespace Orbis {
class AudioClip;
}

namespace Kwex::Valdor {

class CharacterResult;
class MatchResult;
class ResultAreaController;
class ShareButtonController;
struct RankingEventTheme;

/// Directs the result's show: the fellow, the card and the top bar's road.
class MatchResultController final : public Component {
public:
    static void Describe(TypeBuilder<MatchResultController>& type);

    void Init(const Ref<MatchResult>& matchResult, const RankingEventTheme& theme);
    /// Never fails: whatever goes wrong, the way home opens.
    Task<> Show(bool isShowImmediately);

private:
    Task<> Perform(bool isShowImmediately);
    void ShowVerdict();

    ObjectRef<Valdor::ResultAreaController> ResultAreaController;
    ObjectRef<CharacterResult> CharacterResultController;
    ObjectRef<ShareButtonController> ShareButton;
    ObjectRef<SceneObject> Confetti;
    AssetRef<AudioClip> SfxVictory;
    AssetRef<AudioClip> SfxDefeat;
    bool IsWinner = false;
};

} // namespace Kwex::Valdor

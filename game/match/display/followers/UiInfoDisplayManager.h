#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/CallRanks.h"
#include "game/domain/match/SessionType.h"
#include "game/pawns/CtfAnswerState.h"
#include "game/session/components/TeamDefinition.h"
#include "game/session/modes/SymbolType.h"

namespace Kwex::Valdor {

class UiInfoDisplayPosition;
class WorldToCanvasTransformerController;

/// The widgets that float over pawns. Each call makes the anchor's follower and the widget that it needs, if they aren't there.
/// A kind of widget without a template is a NotFoundError.
class UiInfoDisplayManager final : public Component {
public:
    static void Describe(TypeBuilder<UiInfoDisplayManager>& type);

    void ShowDisplayNickname(UiInfoDisplayPosition& anchor, const std::string& nickname, TeamDefinition team, bool isLocal);
    void HideDisplayNickname(UiInfoDisplayPosition& anchor);
    void ShowHideSkillInvulnerability(UiInfoDisplayPosition& anchor, bool show);
    void ShowCounter(UiInfoDisplayPosition& anchor, int amount, bool qualified, SessionType sessionType);
    void SetCtfAnswerState(UiInfoDisplayPosition& anchor, CtfAnswerState state);

    /// Makes no symbol where there is none.
    void SetActiveJokenpoDisplay(UiInfoDisplayPosition& anchor, bool active);
    void UpdateJokenpoDisplay(UiInfoDisplayPosition& anchor, SymbolType playerSymbol, SymbolType localSymbol, bool isSelf);
    /// Plays the draw as soon as the anchor has a counter.
    void JokenpoDisplaySorting(UiInfoDisplayPosition& anchor, SymbolType dealt);

    /// All of the anchor's widgets.
    void SetActive(UiInfoDisplayPosition& anchor, bool value);

    // For followers that are made from now on.
    bool FadeWithDistance = false;
    bool RenderOutOfScreen = true;
    bool RenderOnScreen = true;

private:
    struct DisplayInfoData {
        ObjectRef<UiInfoDisplayPosition> Anchor;
        ObjectRef<WorldToCanvasTransformerController> Follower;
    };

    int CallRank() const override { return CallRanks::NamePlate + 1; }
    void OnLateUpdate() override;
    WorldToCanvasTransformerController& FollowerOf(UiInfoDisplayPosition& anchor);
    Routine SortOnceCounted(ObjectRef<UiInfoDisplayPosition> anchor, SymbolType dealt);

    template <class Widget>
    ObjectRef<Widget> FindWidget(UiInfoDisplayPosition& anchor);
    template <class Widget>
    Widget& GetDisplayController(UiInfoDisplayPosition& anchor);

    std::vector<AssetRef<SceneObject>> DisplayControllerTemplateList;
    AssetRef<SceneObject> WorldToCanvasTransformerControllerTemplate;
    Vector2 ScorePadding{0};
    float ScreenMargin = 0;

    std::vector<DisplayInfoData> DisplayInfoDataList; // farthest first
};

} // namespace Kwex::Valdor

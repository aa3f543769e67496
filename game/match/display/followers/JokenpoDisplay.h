#pragma once
#include "game/match/display/followers/DisplayObjBase.h"
#include "game/session/modes/SymbolType.h"

namespace Orbis {
class AudioSource;
class CanvasGroup;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

/// A player's rock, paper or scissors, on a ground that tells whether the local player catches them or flees.
class JokenpoDisplay final : public DisplayObjBase {
public:
    static void Describe(TypeBuilder<JokenpoDisplay>& type);

    void SetVisibility(bool visible);
    /// Ends a draw that is running.
    void UpdateSymbol(SymbolType playerSymbol, SymbolType localSymbol, bool isSelf);
    /// The draw of the local player's new symbol: ticks that rise for five seconds, and then it shows.
    void PlaySorting(SymbolType dealt);

private:
    Routine Sort();
    void ShowSymbol();

    ObjectRef<DsLayoutChanger> SymbolLayoutChanger;
    ObjectRef<DsLayoutChanger> BackgroundLayoutChanger;
    ObjectRef<KinomatorBase> KinomatorWidget;
    ObjectRef<AudioSource> AudioTick;
    ObjectRef<AudioSource> AudioTickEnd;
    ObjectRef<Orbis::CanvasGroup> CanvasGroup;

    SymbolType Symbol = SymbolType::Unknown;
};

} // namespace Kwex::Valdor

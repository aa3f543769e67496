#include "game/modes/flagtrail/CtvTriviaSet.h"

#include "engine/assets/Scenes.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/match/analytics/AnalyticsSection.h"
#include "game/modes/flagtrail/CtvFlagManager.h"
#include "game/modes/flagtrail/CtvTriviaFlagController.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

void CtvTriviaSet::Describe(TypeBuilder<CtvTriviaSet>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctv.CtvTriviaSet");
    type.Base<Component>();
    type.Required("Flags", &CtvTriviaSet::Flags);
    type.Required("FlagsRenderers", &CtvTriviaSet::FlagsRenderers);
    type.Required("AnalyticsSection", &CtvTriviaSet::AnalyticsSection);
}
LIST_TYPE(CtvTriviaSet);

void CtvTriviaSet::Init(const CtvTriviaSetConfig& config)
{
    Trivia = config.Trivia;
    Stopwatch.Restart();
    InitFlag(config.First, 0);
    InitFlag(config.Second, 1);
    if (TriviaIsActive) // who rejoins may stand here before the flags have loaded
        OnLocalPlayerEnteredArea(*Trivia);
}

void CtvTriviaSet::InitFlag(const CtvTriviaConfig& config, std::size_t index)
{
    CtvTriviaFlagController& gate = *Flags.at(index);
    gate.Init(index + 1 == Trivia->CorrectAnswer, config.FlagConfig);
    gate.OnPlayerEnter.Subscribe(*this, &CtvTriviaSet::OnPlayerEnterFlag);
    FlagsRenderers.at(index)->Sprite = config.Flag;
}

void CtvTriviaSet::OnTriggerEnter(const Touch& touch)
{
    if (PawnManager::GetPossessorMode(touch.Other) == PossessorMode::LocalPlayer && !std::exchange(TriviaIsActive, true)
        && Trivia)
        OnLocalPlayerEnteredArea(*Trivia);
}

void CtvTriviaSet::OnTriggerExit(const Touch& touch)
{
    const ObjectRef<PawnController> pawn = touch.Other.IsAlive() ? PawnManager::GetPawnPlayedHere(touch.Other) : nullptr;
    if (!pawn)
        return;
    Arriving.insert(pawn->PawnPlayer.Index);
    if (pawn->IsLocalPlayer())
        TriviaIsActive = false;
}

bool CtvTriviaSet::TakeArrival(const PawnController& pawn)
{
    return Arriving.erase(pawn.PawnPlayer.Index) > 0;
}

void CtvTriviaSet::OnPlayerEnterFlag(CtvTriviaFlagController& gate, PawnController& pawn)
{
    if (!pawn.IsLocalPlayer())
        return;
    Stopwatch.Stop();
    OnLocalPlayerAnswered(gate.IsCorrectAnswer());
    OnLocalPlayerEnteredFlag(gate, AnalyticsSection->SectionNumber, Stopwatch.Elapsed(), Trivia->Affirmation);
    for (const ObjectRef<CtvTriviaFlagController>& flag : Flags)
        flag->DisableTrivia();
}

Routine CtvTriviaSet::ChangeFlags(std::vector<std::string> isoCodes)
{
    const ObjectRef<CtvFlagManager> flags = Scenes::Current().FindAll<CtvFlagManager>().at(0);
    for (std::size_t index = 0; index < FlagsRenderers.size(); index++) {
        const Ref<Sprite> flag = co_await CtvFlagManager::GetFlag(flags->GetFlagConfig(isoCodes.at(index)));
        FlagsRenderers[index]->Sprite = flag;
    }
}

} // namespace Kwex::Valdor

/*
 * Lists, for each mini-game, the session types it serves, its kind of round, its own components
 * with their wire codes, and the message for an unknown code. ModeSchema::Of finds the entry of a
 * session type, and ServerInputSystem lays its codes over the common ones. A code used here must
 * therefore differ from the common ones, or it would replace their reader for that mode.
 */
#include "game/session/modes/ModeSchema.h"

#include "engine/base/Checked.h"
#include "engine/base/Type.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/modes/CtfComponents.h"
#include "game/session/modes/JkpComponents.h"
#include "game/session/modes/SupComponents.h"
#include "game/session/modes/SwsComponents.h"
#include "game/session/modes/TriviaComponents.h"
#include "game/session/modes/WlfComponents.h"

namespace Kwex::Valdor {

namespace {

std::vector<ModeSchema> AllModeSchemas()
{
    using enum SessionType;
    using enum ModeSchema::Kind;
    using enum ComponentCoding::Omission;
    using Coding = ComponentCoding;

    // Both wordings are searched for in logs.
    const std::string refusal = "ServerInputSystem não sabe interpretar esse código de componente.";
    const std::string quizRefusal = "ServerInputSystem não sabe interpretar esse component code";

    // The first three vanish from a player when a snapshot lists that player without them. The
    // Pindo lists keep their last value until a new one comes.
    const std::vector flags{
        Coding::Of<Ecs::Flag>(6, RemovesIt),
        Coding::Of<Ecs::Dizzy>(9, RemovesIt),
        Coding::Of<Ecs::Invincible>(10, RemovesIt),
        Coding::Of<Ecs::PindoCategories>(56),
        Coding::Of<Ecs::PindoCategoriesRemainingAnswers>(57),
        Coding::Of<Ecs::PindoLettersPool>(58),
    };
    // A copy, so code 68 is known to Ctfs alone; in Ctf2 it is refused.
    std::vector goldenFlags = flags;
    goldenFlags.push_back(Coding::Of<Ecs::GoldenScore>(68));
    const std::vector hands{Coding::Of<Ecs::JkpTagged>(48), Coding::Of<Ecs::Symbol>(49), Coding::Of<Ecs::JkpTurn>(50)};

    // Own components not marked otherwise outlive their omission. In Sws, a monster missing from a
    // snapshot takes its whole entity with it.
    return {
        {{Wlf, Wlfn}, Race, {Coding::Of<Ecs::WlfBoard>(40)}, "Wlf" + quizRefusal},
        {{Trv, Trvs}, Race, {Coding::Of<Ecs::TrvTrivia>(44)}, "Trv" + quizRefusal},
        {{Trc}, Race, {Coding::Of<Ecs::TrcTrivia>(65)}, "Trc" + quizRefusal},
        {{Ctv}, Race, {Coding::Of<Ecs::CtvTrivia>(67)}, "Ctv" + quizRefusal},
        {{Ptr, Ptrc}, Race, {}, "Ptr" + refusal},
        {{Cpr}, Race, {}, "Cpr" + refusal},
        {{Sws}, Survival, {Coding::Of<Ecs::SwsMonster>(61, RemovesItsEntity)}, "Sws" + refusal},
        {{Mvw}, Survival, {}, "Mvw" + refusal},
        {{Mmd}, Survival, {}, "Mmd" + refusal},
        {{Sup}, PlayerScores, {Coding::Of<Ecs::SupTurn>(46)}, "Sup" + refusal},
        {{Jkp}, PlayerScores, hands, "Jkp" + refusal},
        {{Ctf2}, Teams, flags, "Ctf2" + refusal},
        {{Ctfs}, TimedTeams, goldenFlags, "Ctfs" + refusal},
    };
}

} // namespace

const ModeSchema& ModeSchema::Of(SessionType sessionType)
{
    // Built at the first call and never changed afterwards, so the returned references stay valid;
    // ServerInputSystem keeps one.
    static const std::vector<ModeSchema> all = AllModeSchemas();
    const ModeSchema* const schema = FindFirst(all, [&](const ModeSchema& mode) { return Contains(mode.Serves, sessionType); });
    // A session type that no entry serves ends here, so a new mode needs its entry first.
    if (!schema)
        throw InvalidOperationError("Não é capaz de construir sessão de " + NameOf(sessionType));
    return *schema;
}

} // namespace Kwex::Valdor

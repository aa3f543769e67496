#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/pawns/PlayerPart.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

namespace {

/// A volume in which a bot gives up what it was heading for, and fears it instead.
class BotDangerTrigger final : public Component {
public:
    static void Describe(TypeBuilder<BotDangerTrigger>& type)
    {
        type.Name("Kwex.Valdor.BotDangerTrigger");
        type.Base<Component>();
    }

private:
    void OnTriggerEnter(const Touch& touch) override
    {
        if (const auto bot = PlayerPart<RunnerBotController>(touch))
            bot->SetDanger(bot->GetTarget());
    }

    void OnTriggerExit(const Touch& touch) override
    {
        if (const auto bot = PlayerPart<RunnerBotController>(touch))
            bot->SetDanger(nullptr);
    }
};

LIST_TYPE(BotDangerTrigger);

} // namespace

} // namespace Kwex::Valdor

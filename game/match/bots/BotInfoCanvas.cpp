/*
 * Late in each frame, fills a label with the bot's account of itself, then turns and scales it to
 * suit the local camera. Text stays empty until SetBotController has been called, and again once
 * the bot has gone.
 */
#include "game/match/bots/BotInfoCanvas.h"

#include "engine/graphics/Camera.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/WorldLabel.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/camera/CameraManager.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

void BotInfoCanvas::Describe(TypeBuilder<BotInfoCanvas>& type)
{
    type.Name("Kwex.Valdor.BotInfoCanvas");
    type.Base<Component>();
    type.Required("Text", &BotInfoCanvas::Text);
}
LIST_TYPE(BotInfoCanvas);

void BotInfoCanvas::SetBotController(RunnerBotController& bot)
{
    BotController = bot;
    Text->SetColour(bot.GetColor());
}

void BotInfoCanvas::OnLateUpdate()
{
    constexpr float UnitAtOneMetre = 0.0015f; // so that it keeps its size on the screen
    Text->SetText(BotController ? BotController->GetInfoContent() : "");
    if (!GameWorldEssentials::Essentials)
        return;
    const Vector3 view = Owner().Position() - GameWorldEssentials::Essentials->CameraManager->Camera->Owner().Position();
    // A label exactly at the camera has no direction to turn to, so it keeps its last rotation.
    if (!IsZero(view))
        Owner().SetRotation(LookRotation(view));
    // Scale grows in step with distance, cancelling perspective: at 20 metres the label is twice
    // as large as at 10.
    Owner().SetLocalScale(Vector3(glm::length(view) * UnitAtOneMetre * WorldLabel::UnitsPerMetre));
}

} // namespace Kwex::Valdor

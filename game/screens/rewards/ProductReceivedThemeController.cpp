#include "game/screens/rewards/ProductReceivedThemeController.h"

#include "engine/canvas/Graphic.h"
#include "engine/effects/ParticleColour.h"
#include "engine/effects/Particles.h"
#include "engine/text/Label.h"
#include "game/audio/AudioManager.h"

namespace Kwex::Valdor {

void ProductReceivedThemeController::Describe(TypeBuilder<ProductReceivedThemeController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductReceivedThemeController");
    type.Base<Component>();
    type.Required("ImageBackground", &ProductReceivedThemeController::ImageBackground);
    type.Required("ImageGradient", &ProductReceivedThemeController::ImageGradient);
    type.Required("ImageFocus", &ProductReceivedThemeController::ImageFocus);
    type.Required("ImageHalo", &ProductReceivedThemeController::ImageHalo);
    type.Required("PfxIcons", &ProductReceivedThemeController::PfxIcons);
    type.Member("TextsToColor", &ProductReceivedThemeController::TextsToColor);
    type.Member("DebugTheme", &ProductReceivedThemeController::DebugTheme);
    type.Method("SetDebugTheme", &ProductReceivedThemeController::SetDebugTheme);
}
LIST_TYPE(ProductReceivedThemeController);

void ProductReceivedThemeController::Init(const ProductReceivedTheme& theme, bool playSfx)
{
    ImageBackground->SetColour(theme.ColorBackground);
    ImageGradient->SetColour(theme.ColorGradient);
    ImageFocus->SetColour(theme.ColorFocus);
    ImageHalo->SetColour(theme.ColorHalo);
    PfxIcons->StartColour = ParticleColour::From(theme.ColorParticle);
    PfxIcons->Sprite = theme.SpriteTheme;
    PfxIcons->Play();
    if (playSfx)
        AudioManager::Instance()->PlaySfx(theme.SfxReward.Get());
    for (const ObjectRef<Label>& text : TextsToColor)
        text->SetOutlineColour(theme.ColorTextOutline);
}

} // namespace Kwex::Valdor

/*
 * Paints a ranking screen in the look of one theme. Init hands the theme to three independent
 * steps for backdrop, colours and pictures, and nothing of it is stored here, so another theme
 * needs another Init. Parts described with Member may be absent, which is why the single ones are
 * tested before use and the lists may have any length.
 */
#include "game/widgets/ranking/RankingEventThemeController.h"

#include "engine/canvas/Graphic.h"
#include "engine/canvas/Image.h"
#include "engine/effects/ParticleColour.h"
#include "engine/effects/Particles.h"
#include "engine/objects/SceneObject.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/design/presets/DsComponents.h"
#include "game/widgets/ranking/RankingEventTheme.h"

namespace Kwex::Valdor {

// The new fill is set first, so that UpdateDesign works with it.
static void Refill(DsImageSolid& box, const DsColorComponent& fill)
{
    box.SetColor(fill);
    box.UpdateDesign();
}

void RankingEventThemeController::Describe(TypeBuilder<RankingEventThemeController>& type)
{
    type.Name("Kwex.Valdor.Controller.RankingEventThemeController");
    type.Base<Component>();
    type.Required("Header", &RankingEventThemeController::Header);
    type.Required("Background", &RankingEventThemeController::Background);
    type.Required("HaloRays", &RankingEventThemeController::HaloRays);
    type.Required("CloudGradient", &RankingEventThemeController::CloudGradient);
    type.Required("PfxSparks", &RankingEventThemeController::PfxSparks);
    type.Required("PfxCurrency", &RankingEventThemeController::PfxCurrency);
    type.Member("IsEntryModal", &RankingEventThemeController::IsEntryModal);
    type.Member("Clouds", &RankingEventThemeController::Clouds);
    type.Member("EntryGlows", &RankingEventThemeController::EntryGlows);
    type.Member("EndGlows", &RankingEventThemeController::EndGlows);
    type.Member("PositionPrizes", &RankingEventThemeController::PositionPrizes);
    type.Member("EventSymbol", &RankingEventThemeController::EventSymbol);
    type.Member("Backdrop", &RankingEventThemeController::Backdrop);
    type.Member("ReplacedByBackdrop", &RankingEventThemeController::ReplacedByBackdrop);
}
LIST_TYPE(RankingEventThemeController);

void RankingEventThemeController::Init(const RankingEventTheme& theme)
{
    ApplyBackdrop(theme);
    ApplyColours(theme);
    ApplyPictures(theme);
}

void RankingEventThemeController::ApplyBackdrop(const RankingEventTheme& theme) const
{
    if (!Backdrop)
        return;
    // Both are needed: the screen must be an entry modal and the theme must bring a picture.
    // Otherwise the image is disabled and the parts it would replace are left alone.
    const bool isShown = IsEntryModal && !theme.CustomBackdrop.IsEmpty();
    Backdrop->SetEnabled(isShown);
    if (!isShown)
        return;
    // Fetched only past the return above, since CustomBackdrop may be empty.
    Backdrop->SetSprite(theme.CustomBackdrop.Get());
    for (const ObjectRef<SceneObject>& replaced : ReplacedByBackdrop)
        replaced->SetActive(false);
}

void RankingEventThemeController::ApplyColours(const RankingEventTheme& theme) const
{
    Refill(*Header, theme.SolidHeader);
    Refill(*Background, theme.SolidBackground);
    HaloRays->SetColour(theme.ColorHighlight);
    CloudGradient->SetColour(theme.ColorPrimary);
    // The colours repeat when there are more clouds than colours: with 2 colours, clouds 0 to 4
    // get 0, 1, 0, 1, 0. Testing for an empty list first also avoids a remainder by zero.
    for (std::size_t i = 0; i < Clouds.size(); i++)
        Clouds[i]->SetColour(theme.CloudColors.empty() ? theme.ColorPrimary : theme.CloudColors[i % theme.CloudColors.size()]);
    for (const ObjectRef<Graphic>& glow : EntryGlows)
        glow->SetColour(theme.EntryGlow);
    for (const ObjectRef<Graphic>& glow : EndGlows)
        glow->SetColour(theme.ColorHighlight);
    PfxSparks->ColourOverLifetime = {.Enabled = true, .Colour = ParticleColour::From(theme.GradientParticle)};
}

void RankingEventThemeController::ApplyPictures(const RankingEventTheme& theme) const
{
    if (EventSymbol)
        EventSymbol->SetSprite(theme.Symbol.Get());
    PfxCurrency->Sprite = theme.IconCurrency;
    // Ordered as PositionPrizes must be: first, second, third, then the rest. Pointers avoid
    // copying the references, and they last as long as the theme does.
    const std::array prizes{&theme.IconReward1, &theme.IconReward2, &theme.IconReward3, &theme.IconRewardOther};
    // The shorter list sets the limit. A screen with 2 prize images gets the first two icons, and
    // a fifth image would keep the sprite it has.
    for (std::size_t place = 0; place < std::min(PositionPrizes.size(), prizes.size()); place++)
        PositionPrizes[place]->SetSprite(prizes[place]->Get());
}

} // namespace Kwex::Valdor

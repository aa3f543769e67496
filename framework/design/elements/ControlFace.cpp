/*
 * Turns the words of a control's presets into transitions for its layout changer, its solid and
 * the texts on it. ConfigOf tries each state's word as a layout first, then as a look for the
 * solid; such a look also brings an entry for each text found on it. The solid and the changer are
 * looked up once, in the constructor, while the texts are gathered anew at each use. Knows asks
 * the same two questions without touching the texts.
 */
#include "framework/design/elements/ControlFace.h"

#include "engine/objects/SceneObject.h"
#include "engine/text/Icon.h"
#include "engine/text/Label.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/design/elements/DsText.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/design/presets/DesignSystemManager.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

namespace {

/// Not what stands on a box of its own, such as a badge.
void CollectTexts(SceneObject& object, std::vector<ObjectRef<DsText>>& texts)
{
    const ObjectRef<Label> label = object.Find<Label>();
    if (label)
        label->MatchGround();
    // Icons count as texts too. The walk changes the object, as it adds a DsText where there is
    // none.
    if (label || object.Find<Icon>())
        texts.emplace_back(object.FindOrAdd<DsText>());
    // A child with a Box is left out with all that is below it. The object where the walk starts
    // isn't tested, so the solid's own box doesn't end it.
    for (const Ref<SceneObject>& child : object.ChildrenInPlace())
        if (!child->Find<Box>())
            CollectTexts(*child, texts);
}

std::vector<ObjectRef<DsText>> TextsOn(const DsImageSolid& solid)
{
    std::vector<ObjectRef<DsText>> texts;
    CollectTexts(solid.Owner(), texts);
    return texts;
}

std::optional<DsColorComponent> WrittenOn(const DsColorComponent& fill)
{
    // Puts ".on" in place of everything from the first dot: "blue.dark" becomes "blue.on". An id
    // without a dot is kept whole, so "blue" gives "blue.on" too.
    const std::string id = fill.SelectedId.substr(0, fill.SelectedId.find('.')) + ".on";
    if (!DesignSystemManager::Current().HasPreset<ColorComponentParameters>(id))
        return std::nullopt;
    return DsColorComponent::OfPreset(id);
}

} // namespace

ControlFace::ControlFace(const Selectable& control)
    : Solid(control.TargetGraphic ? control.TargetGraphic.As<DsImageSolid>() : control.Owner().Find<DsImageSolid>()),
      Changer(control.Owner().Find<DsLayoutChanger>())
{
}

bool ControlFace::Knows(const std::string& word) const
{
    return LayoutPart(word) || SolidPart(word);
}

std::optional<TransitionDsComponent> ControlFace::LayoutPart(const std::string& word) const
{
    // Without this test, an unknown word would get an index one past the last name.
    if (!Changer || !Changer->HasLayoutName(word))
        return std::nullopt;
    const std::vector<std::string> names = Changer->GetLayoutNameList();
    return TransitionDsComponent{
        .DsLayoutChanger = Changer, .LayoutSelectedIndex = int(std::ranges::find(names, word) - names.begin())};
}

/// An empty word is the face as it is.
std::optional<TransitionDsComponent> ControlFace::SolidPart(const std::string& word) const
{
    if (!Solid)
        return std::nullopt;
    // Starts from the solid's present look, so whatever the word doesn't change is carried along,
    // the outline included.
    TransitionDsComponent part{
        .DsComponentType = DsComponentType::Solid,
        .DsImageSolid = Solid,
        .ChangeComponentPreset = true,
        .DsSolidComponent = Solid->GetSolidComponent(),
        .ChangeComponentColor = true,
        .Color = Solid->GetFillColorComponent(),
        .OutlineColor = Solid->GetOutlineColorComponent(),
    };
    // A full style sets both the solid preset and the fill. Failing that, the word may be just a
    // colour: for "blue", "plain blue" is looked up and only its fill is taken, so the solid
    // preset stays as it is.
    if (const std::optional<SolidStyle> style = SolidStyle::Find(word)) {
        part.DsSolidComponent = style->Solid;
        part.Color = style->Fill;
    } else if (const std::optional<SolidStyle> colour = word.empty() ? std::nullopt : SolidStyle::Find("plain " + word)) {
        part.Color = colour->Fill;
    } else if (!word.empty()) {
        return std::nullopt;
    }
    return part;
}

/// Texts in the colour that is written on the face follow it; those in another keep theirs.
void ControlFace::AddFace(TransitionStateConfig& state, const TransitionDsComponent& solid) const
{
    state.TransitionDsComponentList.push_back(solid);
    // Taken from the fill that the solid has now, not from the state's new one, to tell which
    // texts follow the face.
    const std::optional<DsColorComponent> usual = WrittenOn(Solid->GetFillColorComponent());
    for (const ObjectRef<DsText>& text : TextsOn(*Solid)) {
        DsColorComponent colour = text->GetDsColorComponent();
        // Compares the colours themselves, not preset ids. Where the new fill has no ".on" preset,
        // the text keeps its colour; it is listed all the same, with that colour.
        if (usual && usual->GetColor() == colour.GetColor())
            colour = WrittenOn(solid.Color).value_or(colour);
        state.TransitionDsComponentList.push_back(
            {.DsComponentType = DsComponentType::Text, .DsText = text, .ChangeComponentColor = true, .Color = colour});
    }
}

DsTransitionConfig ControlFace::ConfigOf(const ControlPreset& preset) const
{
    std::map<SelectionState, std::string> words = preset.States;
    // Gives Normal an empty word if the preset doesn't name that state, which records the present
    // face as the one to come back to. A word that the preset does give is left alone.
    if (Solid)
        words.try_emplace(SelectionState::Normal);

    DsTransitionConfig config{preset.PresetName, {}};
    for (const auto& [state, word] : words) {
        TransitionStateConfig& entry = config.TransitionStateConfigList.emplace_back(state);
        // A layout comes first, so its name hides a solid style of the same name, and it brings no
        // entries for texts.
        if (const std::optional<TransitionDsComponent> layout = LayoutPart(word))
            entry.TransitionDsComponentList.push_back(*layout);
        else if (const std::optional<TransitionDsComponent> solid = SolidPart(word))
            AddFace(entry, *solid);
        else
            throw NotFoundError(
                fmt::format("\"{}\" is neither a layout of the control nor a look for a DsImageSolid on it.", word));
    }

    return config;
}

void ControlFace::SetLocked(bool isLocked) const
{
    // Leaving early also spares the walk, which could add components.
    if (!Solid || Solid->IsLocked() == isLocked)
        return;
    // Gathered while the solid is still as it was, since the walk has each label match its ground.
    const std::vector<ObjectRef<DsText>> texts = TextsOn(*Solid);
    Solid->SetLocked(isLocked);
    for (const ObjectRef<DsText>& text : texts)
        text->SetLocked(isLocked);
}

} // namespace Kwex::Tamber

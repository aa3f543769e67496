#pragma once
#include "engine/assets/Templates.h"
#include "engine/base/Colour.h"
#include "engine/input/Handlers.h"
#include "engine/input/PointerEvent.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

namespace Orbis {
class Graphic;
class Label;
} // namespace Orbis

namespace Kwex::Valdor {

class TabGroup;

/// Marks a child of a tab group's content area as a panel.
class TabPanel final : public Component {
public:
    static void Describe(TypeBuilder<TabPanel>& type);

    bool Active = true; // it gets a tab
};

class TabButton final : public Component, public IPointerClickHandler {
public:
    static void Describe(TypeBuilder<TabButton>& type);

    void Init(const std::string& title, SceneObject& content, TabGroup& group);
    void SetState(bool isActive);
    void OnPointerClick(PointerEvent& event) override;

private:
    ObjectRef<Orbis::Label> Label;
    ObjectRef<Graphic> BackgroundImage;
    Colour ActiveColor{20 / 255.f, 39 / 255.f, 101 / 255.f, 1};
    Colour InactiveColor{101 / 255.f, 101 / 255.f, 101 / 255.f, 1};
    ObjectRef<TabGroup> Group;
    ObjectRef<SceneObject> Content;
};

/// Makes a button for each panel, by the panel's name, and shows one panel at a time.
class TabGroup final : public Component {
public:
    static void Describe(TypeBuilder<TabGroup>& type);

    void AddButton(const std::string& label, SceneObject& content);
    void SetTab(const TabButton& activeButton);

private:
    void OnStarted() override;

    ObjectRef<SceneObject> TabButtonsArea;
    ObjectRef<SceneObject> TabContentArea;
    Template TabButtonTemplate;
    std::vector<ObjectRef<TabButton>> Buttons;
};

} // namespace Kwex::Valdor

/*
 * Takes the clicks on a label and passes link ids to a single callback, which decides what opening
 * a link means.
 */
#pragma once
#include "engine/input/Handlers.h"
#include "engine/input/PointerEvent.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <functional>

namespace Orbis {
class Label;
}

namespace Kwex::Valdor {

/// Tells which link of a label was tapped.
class OpenLinkInTextController final : public Component, public IPointerClickHandler {
public:
    static void Describe(TypeBuilder<OpenLinkInTextController>& type);

    // A later call replaces the callback. Until the first one OpenLink is empty, and clicks are
    // ignored.
    void Init(std::function<void(const std::string& linkId)> openLink) { OpenLink = std::move(openLink); }
    void OnPointerClick(PointerEvent& event) override;

private:
    ObjectRef<Label> Text;
    std::function<void(const std::string&)> OpenLink;
};

} // namespace Kwex::Valdor

#pragma once
#include "engine/objects/Component.h"
#include "engine/tasks/TaskSource.h"
#include "game/Valdor.h"
#include "game/services/texts/TextKey.h"

#include <vector>

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class TextController;

/// A bubble with a text, which any press anywhere closes.
class TooltipController final : public Component {
public:
    static void Describe(TypeBuilder<TooltipController>& type);

    void Show(TextKey key, std::vector<std::string> variables = {});
    void Hide();
    bool IsShowing() const { return Showing; }

    /// Ends when it hides, at once where it doesn't show.
    Task<> WaitForExit() const;

private:
    void OnUpdate() override;

    ObjectRef<Valdor::TextController> TextController;
    ObjectRef<KinomatorBase> Kinomator;
    TaskSource<> Exit;
    std::uint64_t ShownInFrame = 0;
    bool Showing = false;
};

} // namespace Kwex::Valdor

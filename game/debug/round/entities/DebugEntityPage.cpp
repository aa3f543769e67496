/*
 * Shows one mirrored entity at a time in two labels. Each update syncs the manager, brings the
 * page number into range and writes title and listing anew. Turn only moves the number, so its
 * effect is seen with the next update.
 */
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/Label.h"
#include "game/Valdor.h"
#include "game/debug/round/entities/DebugEcsManager.h"
#include "game/debug/round/entities/DebugEntityDataController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace {

/// Leafs through the entities. They are mirrored only while it is open.
class DebugEntityPage final : public Component {
public:
    static void Describe(TypeBuilder<DebugEntityPage>& type)
    {
        type.Name("Kwex.Valdor.Debug.DebugEntityPage");
        type.Base<Component>();
        type.Required("Manager", &DebugEntityPage::Manager);
        type.Required("Title", &DebugEntityPage::Title);
        type.Required("Listing", &DebugEntityPage::Listing);
        type.Method("Turn", &DebugEntityPage::Turn);
    }

    /// Round and round, in either direction.
    void Turn(int pages) { Shown += pages; }

private:
    void OnUpdate() override
    {
        Manager->Sync();
        const auto count = static_cast<int>(Manager->DebugEntities.size());
        // Without entities the remainder below would divide by zero. The labels keep their last
        // texts.
        if (count == 0)
            return;
        // The remainder of a negative number is negative in C++, hence the added count: of 5
        // entities, -1 gives (-1 + 5) % 5 = 4, the last, and 5 gives 0, the first. It also brings
        // the number back when entities have gone.
        Shown = (Shown % count + count) % count;
        // The map is ordered by id, so the pages are too. An entity that comes or goes ahead of
        // the shown one shifts the page to a neighbour.
        const DebugEntityDataController& entity = *std::next(Manager->DebugEntities.begin(), Shown)->second;
        Title->SetText(fmt::format("{} ({} of {})", entity.OwnerName(), Shown + 1, count));

        std::string text;
        for (const DebugComponent& component : entity.DebugComponents) {
            text += component.Name;
            // A single property stays on the line of its component's name; several go below it,
            // indented, one to a line.
            for (const DebugProperty& property : component.Properties)
                text += fmt::format(
                    "{}{}: {}", component.Properties.size() == 1 ? "  " : "\n      ", property.Key, property.Value);
            text += '\n';
        }
        Listing->SetText(text);
    }

    ObjectRef<DebugEcsManager> Manager;
    ObjectRef<Label> Title;
    ObjectRef<Label> Listing;
    int Shown = 0;
};

LIST_TYPE(DebugEntityPage);

} // namespace

} // namespace Kwex::Valdor

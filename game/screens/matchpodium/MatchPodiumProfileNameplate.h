#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/session/components/TeamDefinition.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class TextController;

class MatchPodiumProfileNameplate final : public Component {
public:
    static void Describe(TypeBuilder<MatchPodiumProfileNameplate>& type);

    void Init(const std::string& username, int power, TeamDefinition team);
    /// As a long name needs it.
    void GrowUpTo(float width);

private:
    ObjectRef<TextController> TextName;
    ObjectRef<TextController> PowerText;
    ObjectRef<DsLayoutChanger> LayoutChanger;
};

} // namespace Kwex::Valdor

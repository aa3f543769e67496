#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class EndRoundResult;

/// Marks a best of the week, or of all time.
class RecordTagController final : public Component {
public:
    static void Describe(TypeBuilder<RecordTagController>& type);

    /// Where a round has both, its time counts and not its score.
    void Init(const EndRoundResult& round);

private:
    ObjectRef<DsLayoutChanger> LayoutChanger;
};

} // namespace Kwex::Valdor

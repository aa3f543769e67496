#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/services/texts/TextKey.h"

#include <map>
#include <set>

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class TextController;

enum class AnnouncementType { Unknown, CtfBaseHint, CtfFlagHint, JkpTagHint, JkpEliminationArea, JkpShuffle, PtrMiniHint };

/// The box in which a mode shows one short instruction at a time.
class AnnouncementPanelController final : public Component {
public:
    static void Describe(TypeBuilder<AnnouncementPanelController>& type);

    /// Takes the box over. With less than a second it stays until its type is closed.
    void Write(AnnouncementType announcementType, TextKey textKey, int durationSeconds);
    /// Only the first time in a scene for each type.
    void WriteUnique(AnnouncementType announcementType, TextKey textKey, int durationSeconds);
    /// Only if that type is the one that was written last. Its timer runs on.
    void ForceClose(AnnouncementType announcementType);

    /// Does nothing while the type's countdown runs or has run out, until it is stopped.
    void StartCountdown(AnnouncementType announcementType, int totalSeconds);
    /// Also closes the type's announcement.
    void StopCountdown(AnnouncementType announcementType);
    bool IsCountdown(AnnouncementType announcementType) const { return Countdowns.contains(announcementType); }
    bool CountdownCompleted(AnnouncementType announcementType) const;

private:
    ObjectRef<TextController> TextAnnouncement;
    ObjectRef<KinomatorBase> BoxKinomator;
    ObjectRef<DsLayoutChanger> LayoutChanger;

    AnnouncementType CurrentAnimationSequence = AnnouncementType::Unknown;
    RoutineHandle Closing;
    std::map<AnnouncementType, TimeSpan> Countdowns; // when each runs out
    std::set<AnnouncementType> AnnouncementDisplayed;
};

} // namespace Kwex::Valdor

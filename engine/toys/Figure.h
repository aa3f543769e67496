#pragma once
#include "engine/graphics/Drawable.h"
#include "engine/toys/Puppet.h"

namespace Orbis {

/// A fellow, 1.45 m high, who stands on its object's place and faces along z. Looks, moves and parts are named in
/// `content/toys/fellow.json`; a name that isn't there throws NotFoundError and changes nothing.
class Figure final : public Drawable {
public:
    static void Describe(TypeBuilder<Figure>& type);

    const std::string& Look() const { return LookName; }
    /// Also takes back what SetTint and Wear have changed.
    void SetLook(const std::string& look);
    /// The fur's.
    void SetTint(Colour first);
    /// Puts a mesh on a part such as "Hat", "Mask" or "Suit"; null takes it off.
    void Wear(std::string_view part, Ref<Mesh> mesh);

    const std::string& Move() const { return MoveName; }
    /// Fades from the present pose within `fade` seconds; starts over if it is the present move.
    void Play(const std::string& move, float fade = 0.12f);
    /// A move that loops never ends; any other keeps its last pose.
    bool HasMoveEnded();

    // For an animator, which keeps the time itself.
    static const FigureMove& MoveNamed(std::string_view move);
    void SetMoveTime(float seconds, float age);
    std::vector<MoveOverlay>& Overlays() { return Posed().Overlays; }

    /// From a part's own space to the world, for what is carried or follows it.
    Matrix PlaceOf(std::string_view part);

    void Collect(DrawList& list, Sorting sorting) override;

    float Time = 0; // seconds since the move began
    float Speed = 1;
    float Detail = 1; // 1.5 for a close-up

protected:
    void OnMembersChanged() override;

private:
    void OnUpdate() override;
    void ReadNames(const Authored& text);
    Puppet& Posed();

    std::string LookName = "Plain";
    std::string MoveName = "Idle";
    float AgeBeyondTime = 0;
    std::optional<Puppet> Body; // made when first needed
};

} // namespace Orbis

#pragma once
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Task.h"

#include <source_location>

namespace Orbis {

/// The named steps of a runnable scene: a scene file below tests/scenes with one such component. The same steps serve a
/// developer's eyes (./play --scene NAME) and the tests, which play every scene.
/// Steps that load other scenes keep their object across loads.
class Steps : public Component {
public:
    static void Describe(TypeBuilder<Steps>& type);

    /// Off, a scene only stands there to be tried by hand.
    inline static bool ArePlayed = true;

    /// Ends with the last step, and throws what went wrong.
    Task<> Finished() const { return End.Task(); }

    /// Parts of the error lines that the steps cause on purpose. Any other fails the scene.
    std::vector<std::string> ExpectedErrors;

protected:
    virtual Task<> Play() = 0;

    /// In place of Play where the steps are not played: ends once the scene is ready to be tried.
    virtual Task<> StandStill();

    /// Leaves time to look at what went before, and names what follows.
    Task<> Step(std::string name);

    /// These end the scene as failed, naming the step.
    void Expect(bool holds, std::string_view what, std::source_location where = std::source_location::current()) const;
    Task<> WaitUntil(std::function<bool()> condition, std::string what, double limitSeconds = 60);

    /// The object at this path from the scene's top, or its component.
    SceneObject& At(std::string_view path) const;
    template <class T>
    T& At(std::string_view path) const
    {
        return *At(path).Find<T>();
    }

    void OnStarted() override;

private:
    Task<> PlayToTheEnd();

    std::string CurrentStep = "start";
    TaskSource<> End = NewSource();
};

/// Steps that do nothing, for a scene that is only to be looked at.
class NoSteps final : public Steps {
public:
    static void Describe(TypeBuilder<NoSteps>& type);

private:
    Task<> Play() override;
};

} // namespace Orbis

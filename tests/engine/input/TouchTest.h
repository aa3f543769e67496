#pragma once
#include "engine/input/EventSystem.h"
#include "engine/input/Hand.h"
#include "tests/support/EngineTest.h"

namespace Orbis {

/// A touchable canvas of 1280 by 720 units, one to a pixel, and a note of what happened on it.
class TouchTest : public EngineTest {
protected:
    void Show(const std::string& children)
    {
        Page = Build(
            R"({"components": [{"_t": "Canvas"}, {"_t": "Raycaster"}, {"_t": "EventSystem"}], "children": [)" + children + "]}");
        Step(2);
    }

    SceneObject& At(std::string_view path) const { return Page->At(path); }
    template <class T>
    T& At(std::string_view path) const
    {
        return *At(path).Find<T>();
    }
    Vector2 On(std::string_view path, float x = 0.5f, float y = 0.5f) const { return Hand::PointOf(At(path), {x, y}); }
    void Tap(std::string_view path) const { Await(Hand::TapAt(On(path))); }

    /// Notes "word " or "word=value " at each call.
    template <class... Args>
    void Note(Event<Args...>& event, const std::string& word)
    {
        event.Subscribe(
            *Page, [this, word](Args... values) { Heard += (word + ... + ("=" + testing::PrintToString(values))) + " "; });
    }
    std::string Take() { return std::exchange(Heard, {}); }

    std::string Heard;
    ObjectRef<SceneObject> Page;
};

} // namespace Orbis

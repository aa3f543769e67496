/*
 * Builds a sleeping tree of objects from authored text. The first pass makes the objects, applies
 * their words and notes each component together with its text as a Filling; the second fills the
 * components' members and resolves references by path or id. Mistakes are gathered along the way
 * and thrown together at the end. Ids and Fillings belong to one text, so each text gets a reader
 * of its own.
 */
#include "engine/assets/Templates.h"

#include "engine/assets/Assets.h"
#include "engine/base/Checked.h"
#include "engine/base/DataReader.h"
#include "engine/base/Layers.h"

#include <fmt/format.h>

namespace Orbis {

namespace {

/// Reads one file in two passes: first all objects and components, then the members, whose references then find their
/// targets wherever they stand.
class ObjectReader {
public:
    ObjectReader() : Reader(Assets::Current().NewReader())
    {
        // The function holds `this`, so an ObjectReader must stay where it was made.
        Reader.ReadReference = [this](const Authored& text, const Type& type, void* ref) { ReadReference(text, type, ref); };
    }

    Ref<SceneObject> Read(const Authored& text)
    {
        Ref<SceneObject> top;
        // If the topmost object itself fails, `top` stays null; ThrowMistakes comes before it
        // could be returned.
        Reader.Attempt([&] { top = ReadObject(text, 0); });
        for (const Filling& filling : Fillings) {
            // Relative paths in this component's references begin here, so it must be set before
            // the members are read.
            Here = &filling.Target->Owner();
            // A cast to void* gives the start of the complete object, which can differ from the
            // address of its Component part.
            void* const instance = dynamic_cast<void*>(filling.Target.Get());
            if (filling.IsChange)
                Reader.Attempt([&] { Reader.ReadChanges(filling.Text, filling.Target->Description(), instance); });
            else
                Reader.Read(filling.Text, filling.Target->Description(), instance);
        }
        Reader.ThrowMistakes();
        // A second loop, so that a component that is notified finds the members of all others
        // filled too.
        for (const Filling& filling : Fillings)
            filling.Target->NotifyMembersChanged();
        return top;
    }

private:
    struct Filling {
        Authored Text;
        Ref<Component> Target;
        bool IsChange; // of a component that came with a template
    };

    Ref<SceneObject> ReadObject(const Authored& text, int layer)
    {
        if (!text.IsObject())
            text.Fail("an object of the scene");
        const std::optional<Authored> source = text.Find("template");
        Ref<SceneObject> object = source ? CopyTemplate(*source) : MakeRef<SceneObject>();
        // Before Apply, because the children read there take over object.Layer in their turn.
        HandDownLayer(*object, layer);
        Apply(text, *object, source ? "template" : "");
        return object;
    }

    static Ref<SceneObject> CopyTemplate(const Authored& key)
    {
        // Checked here so that the mistake is reported at the place where the key is written.
        if (!Assets::Current().Has(key.Text()))
            key.Fail("the key of a template");
        // A copy, so that the changes don't reach the loaded template, and asleep, since its
        // members are filled only in the second pass.
        return CloneAsleep(*Assets::Current().Load<SceneObject>(key.Text()));
    }

    // Layer 0 counts as not set. Handing down 5 turns a child with 0 into 5, but stops at a child
    // with 3 and leaves everything below that one alone.
    static void HandDownLayer(SceneObject& object, int layer)
    {
        if (object.Layer != 0)
            return;
        object.Layer = layer;
        for (const Ref<SceneObject>& child : object.ChildrenInPlace())
            HandDownLayer(*child, layer);
    }

    /// `known` is the word that the caller has read already.
    void Apply(const Authored& text, SceneObject& object, std::string_view known)
    {
        if (const auto layer = text.Find("layer")) // first: the children take it over
            Reader.Attempt([&] {
                // Otherwise the layer taken over from the parent would count as the object's own,
                // and HandDownLayer would return at once.
                object.Layer = 0;
                HandDownLayer(object, Layers::Read(*layer));
            });
        // Each word has its own attempt, so one mistake doesn't hide those in the other words.
        for (const auto& member : text.Members())
            if (member.first != known && member.first != "layer")
                Reader.Attempt([&] { ApplyWord(member.first, member.second, object); });
    }

    void ApplyWord(const std::string& word, const Authored& value, SceneObject& object)
    {
        if (word == "name")
            object.Name = value.Text();
        else if (word == "id")
            NoteId(value, object);
        else if (word == "active")
            object.SetActive(value.Flag());
        else if (word == "tag")
            object.Tag = value.Text();
        else if (word == "position")
            object.SetLocalPosition(ReadAs<Vector3>(value));
        else if (word == "rotation")
            object.SetLocalAngles(value.Vector<3>());
        else if (word == "scale")
            object.SetLocalScale(ReadAs<Vector3>(value));
        else if (word == "components")
            ReadComponents(value, object);
        else if (word == "children")
            ForEach(value, [&](const Authored& child) { object.AddChild(ReadObject(child, object.Layer)); });
        else if (word == "changes")
            ForEach(value, [&](const Authored& change) { ReadChange(change, object); });
        else
            value.Fail("one of template, name, id, active, layer, tag, position, rotation, scale, components, children, changes",
                fmt::format("\"{}\"", word));
    }

    void NoteId(const Authored& id, SceneObject& object)
    {
        // emplace leaves the first owner of the id in place and reports the second by false.
        if (!Ids.emplace(id.Text(), Ref<SceneObject>(&object)).second)
            id.Fail("an id that no other object has");
    }

    template <class ReadItem>
    void ForEach(const Authored& list, ReadItem read)
    {
        for (const Authored& item : list.Items())
            Reader.Attempt([&] { read(item); });
    }

    void ReadComponents(const Authored& list, SceneObject& object)
    {
        // A copy from before the list is read. Where a template brought one component of a class
        // and the list names that class twice, the first item changes it and the second adds
        // another.
        std::vector<Ref<Component>> unchanged = object.Components(); // each can be changed once
        ForEach(list, [&](const Authored& item) {
            if (!item.Has(DataReader::TypeTag))
                item.Fail("a component, which begins with \"_t\" and the name of its class");
            const Type& type = Reader.ReadType(item, TypeOf<Component>());
            // The exact class is looked for first, in the whole list, so that a derived component
            // standing earlier doesn't take its place. Slots already used are null.
            auto* known = FindFirst(unchanged, [&](const Ref<Component>& one) { return one && &one->Description() == &type; });
            if (!known)
                known = FindFirst(unchanged, [&](const Ref<Component>& one) { return one && one->Description().Is(type); });
            // The move empties the slot but not the pointer `known`, so the last value still tells
            // whether a component was found.
            Fillings.push_back({item, known ? std::move(*known) : Ref<Component>(&object.Add(type)), known != nullptr});
        });
    }

    void ReadChange(const Authored& change, SceneObject& object)
    {
        SceneObject* const target = object.FindAt(change["at"].Text());
        if (!target)
            change["at"].Fail("the path of an object in the template");
        // Only "at" counts as read. A "template" in a change therefore ends as an unknown word.
        Apply(change, *target, "at");
    }

    SceneObject* FindObject(std::string_view path) const
    {
        if (!path.starts_with('#'))
            return Here->FindAt(path);
        // For "#card/Frame/Icon" idEnd is 5: the id is "card" and "/Frame/Icon" is left for
        // FindAt. For "#card" idEnd is the length, and nothing is left.
        const std::size_t idEnd = std::min(path.find('/'), path.size());
        const Ref<SceneObject>* const named = FindValue(Ids, path.substr(1, idEnd - 1));
        return named ? (*named)->FindAt(path.substr(idEnd)) : nullptr;
    }

    void ReadReference(const Authored& path, const Type& type, void* ref) const
    {
        const Type& wanted = type.Element();
        SceneObject* const object = FindObject(path.Text());
        if (!object)
            path.Fail("the path or #id of an object");
        // The reference may want the object itself; then it is both the whole and the part.
        // Otherwise one of its components has to fit.
        if (object->As(wanted))
            return type.SetTarget(ref, object, object);
        const SceneObject::Found found = object->FindOwn(wanted);
        if (!found)
            path.Fail(fmt::format("an object that has a {}", wanted.ShortName()));
        type.SetTarget(ref, found.Whole, found.Part);
    }

    DataReader Reader;
    std::map<std::string, Ref<SceneObject>, std::less<>> Ids;
    std::vector<Filling> Fillings;
    SceneObject* Here = nullptr;
};

} // namespace

Ref<SceneObject> ReadObjects(const Authored& text)
{
    return ObjectReader().Read(text);
}

Ref<SceneObject> LoadTemplate(const AssetFile& file)
{
    return ReadObjects(file.NamedText());
}

SceneObject& Instantiate(const std::string& key, SceneObject* parent)
{
    return Clone(*Assets::Current().Load<SceneObject>(key), parent);
}

} // namespace Orbis

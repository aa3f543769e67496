/*
 * Turns a file's layouts into lists of records, one list per layout, for a tree of scene objects.
 * For each layout and path, ReadLayouts finds the object, gives it an entry in each layout and
 * hands its words to WordReader, which picks a method by word. A kind's first use saves the
 * component as it stands into all entries, so layouts that don't mention it hold the original
 * values. Mistakes are gathered and thrown together; after that, a second pass fills in values
 * that one layout sets and others leave unset.
 */
#include "framework/design/layouts/LayoutText.h"

#include "engine/assets/Assets.h"
#include "engine/base/DataReader.h"
#include "engine/base/Lists.h"
#include "engine/base/Text.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LinearGroup.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Sprite.h"
#include "engine/text/Icon.h"
#include "engine/text/Label.h"
#include "framework/design/elements/DsButton.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/design/elements/DsSpriteRenderer.h"
#include "framework/design/elements/DsText.h"
#include "framework/design/layouts/DsLayoutChanger.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

namespace {

/// Reads one word of one object in one layout. `Entries` are that object's in all layouts, the word's own among them.
class WordReader {
public:
    // `own` must already refer to an object, since its `Obj` is dereferenced here, and must be
    // among `entries`, or RecordOf would return the front of an empty list.
    WordReader(DataReader& reader, std::vector<ObjectParameter*> entries, ObjectParameter& own, const Authored& value)
        : Reader(reader), Entries(std::move(entries)), Own(own), Object(*own.Obj), Value(value)
    {
    }

    void Read(std::string_view word);

private:
    /// The word's record of a kind. When a kind is first named, all layouts get the component as it is.
    template <class Record>
    Record& RecordOf(std::vector<Record> ObjectParameter::* kind)
    {
        // Looking at the own entry is enough, because a kind is added to all entries at once: it
        // is in each of them or in none.
        if ((Own.*kind).empty()) {
            Record record;
            record.SaveParam(Find<typename Record::Target>());
            for (ObjectParameter* const entry : Entries)
                (entry->*kind).push_back(record);
        }
        return (Own.*kind).front();
    }

    template <class T>
    ObjectRef<T> Find()
    {
        if constexpr (std::is_same_v<T, SceneObject>) {
            return Object;
        } else {
            // These two are added to the object on demand; a missing component of another type is
            // a mistake in the file.
            constexpr bool ComesByItself = std::is_same_v<T, CanvasGroup> || std::is_same_v<T, LayoutElement>;
            if constexpr (ComesByItself)
                Object.FindOrAdd<T>();
            if (!Object.Find<T>())
                Value.Fail(fmt::format("a {} on \"{}\"", TypeOf<T>().ShortName(), Object.Name), "none");
            return Object.Find<T>();
        }
    }

    template <class T>
    void ReadInto(T& value)
    {
        Reader.Read(Value, TypeOf<T>(), &value);
    }

    template <auto Kind>
    void ReadMembers()
    {
        ReadInto(RecordOf(Kind));
    }

    template <auto Kind, auto Member>
    void ReadMember()
    {
        ReadInto(RecordOf(Kind).*Member);
    }

    bool HasText() const { return Object.Find<Lettering>() || Object.Find<Icon>(); }
    /// A canvas part may not have added its rectangle yet.
    bool IsOnCanvas() const { return Rectangle::Of(Object) || Object.Find<CanvasPart>(); }
    DsLayoutParamDsText& TextRecord();
    DsLayoutParamRectTransform& RectangleRecord();

    void ReadActive() { Own.Active = Value.Flag(); }
    void ReadSolid();
    void ReadText();
    void ReadImage();
    void ReadSprite();
    void ReadColour();
    void ReadLayout();
    void ReadButton();
    void ReadRectangle();
    void ReadPosition();
    template <auto OfTransform, auto OfRectangle>
    void ReadPose();

    DataReader& Reader;
    std::vector<ObjectParameter*> Entries;
    ObjectParameter& Own;
    SceneObject& Object;
    const Authored& Value;
};

void WordReader::Read(std::string_view word)
{
    using Entry = ObjectParameter;
    using Transform = DsLayoutParamTransform;
    using Place = DsLayoutParamRectTransform;
    // `std::less<>` lets the map be searched with a string_view without building a string. The
    // template entries make one reader per record kind or field, so a kind whose value is plain
    // members needs no method of its own.
    static const std::map<std::string, void (WordReader::*)(), std::less<>> Words{
        {"Active", &WordReader::ReadActive},
        {"Solid", &WordReader::ReadSolid},
        {"Text", &WordReader::ReadText},
        {"Image", &WordReader::ReadImage},
        {"Sprite", &WordReader::ReadSprite},
        {"Colour", &WordReader::ReadColour},
        {"Layout", &WordReader::ReadLayout},
        {"Button", &WordReader::ReadButton},
        {"Rectangle", &WordReader::ReadRectangle},
        {"Position", &WordReader::ReadPosition},
        {"Rotation", &WordReader::ReadPose<&Transform::LocalEulerAngles, &Place::LocalEulerAngles>},
        {"Scale", &WordReader::ReadPose<&Transform::Scale, &Place::Scale>},
        {"Alpha", &WordReader::ReadMember<&Entry::DsLayoutParamCanvasGroup, &DsLayoutParamCanvasGroup::Alpha>},
        {"CanvasGroup", &WordReader::ReadMembers<&Entry::DsLayoutParamCanvasGroup>},
        {"Group", &WordReader::ReadMembers<&Entry::DsLayoutParamLayoutGroup>},
        {"Grid", &WordReader::ReadMembers<&Entry::DsLayoutParamGridLayoutGroup>},
        {"LayoutElement", &WordReader::ReadMembers<&Entry::DsLayoutParamLayoutElement>},
        {"AspectFitter", &WordReader::ReadMembers<&Entry::DsLayoutParamAspectRatioFitter>},
        {"ContentFitter", &WordReader::ReadMembers<&Entry::DsLayoutParamContentSizeFitter>},
        {"Canvas", &WordReader::ReadMembers<&Entry::DsLayoutParamCanvas>},
    };
    if (const auto* const read = FindValue(Words, word))
        return (this->**read)();
    std::vector<std::string> known;
    for (const auto& one : Words)
        known.push_back(one.first);
    Value.Fail("one of " + Join(known, ", "), fmt::format("\"{}\"", word));
}

void WordReader::ReadSolid()
{
    DsLayoutParamDsSolid& solid = RecordOf(&ObjectParameter::DsLayoutParamDsSolid);
    if (Value.IsText())
        solid.Take(SolidStyle::Read(Value));
    else
        ReadInto(solid);
}

DsLayoutParamDsText& WordReader::TextRecord()
{
    // A label or icon gets its DsText on first use. Without either, a DsText must already be
    // there, or RecordOf fails.
    if (HasText())
        Object.FindOrAdd<DsText>();
    return RecordOf(&ObjectParameter::DsLayoutParamDsText);
}

void WordReader::ReadText()
{
    if (Value.IsText())
        ReadInto(TextRecord().DsTextComponent);
    else
        ReadInto(TextRecord());
}

void WordReader::ReadImage()
{
    DsLayoutParamDsImage& image = RecordOf(&ObjectParameter::DsLayoutParamDsImage);
    if (Value.IsText())
        ReadInto(image.ImageComponent);
    else
        ReadInto(image);
}

void WordReader::ReadSprite()
{
    DsLayoutParamDsSpriteRenderer& sprite = RecordOf(&ObjectParameter::DsLayoutParamDsSpriteRenderer);
    if (Value.IsText())
        ReadInto(sprite.ImageComponent);
    else
        ReadInto(sprite);
}

void WordReader::ReadColour()
{
    // The order decides when an object has several of these: with both a label and an Image on it,
    // the text is coloured and not the picture.
    if (HasText()) {
        ReadInto(TextRecord().DsColorComponent);
    } else if (Object.Find<Image>()) {
        DsLayoutParamDsImage& image = RecordOf(&ObjectParameter::DsLayoutParamDsImage);
        // With the scheme left at None the record would count as unset, and CompletePictures could
        // put the current colour over the one read here.
        image.ColorScheme = ColorScheme::Presets;
        ReadInto(image.Color1ColorComponent);
    } else if (Object.Find<DsSpriteRenderer>()) {
        DsLayoutParamDsSpriteRenderer& sprite = RecordOf(&ObjectParameter::DsLayoutParamDsSpriteRenderer);
        sprite.OverrideColor = true;
        ReadInto(sprite.ColorComponent);
    } else {
        // The last resort: on an object without a DsImageSolid this fails, with a message asking
        // for one.
        ReadInto(RecordOf(&ObjectParameter::DsLayoutParamDsSolid).FillColorComponent);
    }
}

void WordReader::ReadLayout()
{
    DsLayoutParamDsLayoutChanger& nested = RecordOf(&ObjectParameter::DsLayoutParamDsLayoutChanger);
    if (!nested.Param->HasLayoutName(Value.Text()))
        Value.Fail("one of " + Join(nested.Param->GetLayoutNameList(), ", "));
    nested.LayoutName = Value.Text();
}

void WordReader::ReadButton()
{
    DsLayoutParamDsButton& button = RecordOf(&ObjectParameter::DsLayoutParamDsButton);
    const std::optional<int> index = button.Param->FindPreset(Value.Text());
    // Fail must not return, as the index is dereferenced right after it.
    if (!index)
        Value.Fail("one of " + Join(button.Param->GetPresetsList(), ", "));
    button.SelectedPresetIndex = *index;
}

DsLayoutParamRectTransform& WordReader::RectangleRecord()
{
    // Comes before RecordOf, whose look-up would fail on a canvas part that has no rectangle so
    // far.
    Rectangle::Require(Object);
    return RecordOf(&ObjectParameter::DsLayoutParamRectTransform);
}

/// Its values depend on each other, so the change is tried out on a rectangle that nobody sees.
template <class Change>
void ChangePlace(DsLayoutParamRectTransform& record, Change change)
{
    // The record's values go onto the scratch rectangle, the change is made there, and the result
    // is saved back into the record. `Param` points to the scratch meanwhile and must then refer
    // to the real rectangle again, which stays untouched throughout.
    const auto scratch = MakeRef<SceneObject>();
    const ObjectRef<Rectangle> real = std::exchange(record.Param, scratch->Add<Rectangle>());
    record.UpdateParam();
    change(*record.Param);
    record.SaveMyParam();
    record.Param = real;
}

void WordReader::ReadRectangle()
{
    if (Value.Has("Fit"))
        Value["Fit"].Fail("\"ContentFitter\" beside \"Rectangle\"", "\"Fit\"");
    ChangePlace(RectangleRecord(), [&](Rectangle& place) { ReadInto(place); });
}

void WordReader::ReadPosition()
{
    if (IsOnCanvas())
        ChangePlace(RectangleRecord(), [&](Rectangle& place) { place.SetAnchoredPosition(Value.Vector<2>()); });
    else
        ReadInto(RecordOf(&ObjectParameter::DsLayoutParamTransform).Position);
}

/// Into both kinds: which of them counts is up to the changer's own object.
template <auto OfTransform, auto OfRectangle>
void WordReader::ReadPose()
{
    ReadInto(RecordOf(&ObjectParameter::DsLayoutParamTransform).*OfTransform);
    if (IsOnCanvas())
        ReadInto(RectangleRecord().*OfRectangle);
}

/// A value that is unset leaves the element alone. If any layout sets it, the others must name what to go back to.
template <class Record, class IsSet, class Set>
void Complete(const std::vector<ObjectParameter*>& entries, std::vector<Record> ObjectParameter::* kind, IsSet isSet, Set set)
{
    // If no layout sets the value, the records stay unset. Example: of three layouts just the
    // second names a text colour; the first and third then get the colour that the element has
    // now, so that going back from the second has something to go back to.
    if (!FindFirst(entries, [&](ObjectParameter* entry) { return !(entry->*kind).empty() && isSet((entry->*kind).front()); }))
        return;
    // Each entry has a front() here: one of them has the kind, and RecordOf adds a kind to all
    // entries together.
    for (ObjectParameter* const entry : entries)
        if (Record& record = (entry->*kind).front(); !isSet(record))
            set(record);
}

void CompleteTexts(const std::vector<ObjectParameter*>& entries)
{
    using Text = DsLayoutParamDsText;
    const auto kind = &ObjectParameter::DsLayoutParamDsText;
    Complete(
        entries, kind, [](Text& text) { return !text.DsColorComponent.IsUnset(); },
        [](Text& text) {
            // Goes before the read below, so the colour stored is the one the label has after
            // MatchGround.
            if (const ObjectRef<Label> label = text.Param->Owner().Find<Label>())
                label->MatchGround();
            text.DsColorComponent = text.Param->GetDsColorComponent();
        });
    Complete(
        entries, kind, [](Text& text) { return !text.DsTextComponent.IsUnset(); },
        [](Text& text) { text.DsTextComponent = text.Param->GetDsTextComponent(); });
    Complete(
        entries, kind, [](Text& text) { return text.TextAlignmentOptions.has_value(); },
        [](Text& text) {
            // An object without lettering, such as one with just an icon, has no alignment to name
            // and stays unset.
            if (const Lettering* const label = text.Param->Text())
                text.TextAlignmentOptions = label->Style().Alignment;
        });
}

void CompletePictures(const std::vector<ObjectParameter*>& entries)
{
    using Picture = DsLayoutParamDsImage;
    const auto images = &ObjectParameter::DsLayoutParamDsImage;
    Complete(
        entries, images, [](Picture& image) { return !image.ImageComponent.IsEmpty(); },
        [](Picture& image) { image.ImageComponent = DsImageComponent::OfSprite(image.Param->GetSprite()); });
    Complete(
        entries, images, [](Picture& image) { return image.ColorScheme != ColorScheme::None; },
        [](Picture& image) {
            // Scheme and colour belong together: the scheme is what marks the record as set, the
            // colour is what it goes back to.
            image.ColorScheme = ColorScheme::Presets;
            image.Color1ColorComponent = DsColorComponent::OfColour(image.Param->GetColour());
        });

    using Flat = DsLayoutParamDsSpriteRenderer;
    const auto sprites = &ObjectParameter::DsLayoutParamDsSpriteRenderer;
    Complete(
        entries, sprites, [](Flat& sprite) { return !sprite.ImageComponent.IsEmpty(); },
        [](Flat& sprite) { sprite.ImageComponent = DsImageComponent::OfSprite(sprite.Param->Renderer().Sprite); });
    Complete(
        entries, sprites, [](Flat& sprite) { return sprite.OverrideColor; },
        [](Flat& sprite) {
            sprite.OverrideColor = true;
            sprite.ColorComponent = DsColorComponent::OfColour(sprite.Param->Renderer().Colour);
        });
}

/// The object's entries in all layouts; they are added where it is new.
std::vector<ObjectParameter*> EntriesOf(std::vector<ConfigParameters>& layouts, SceneObject& object)
{
    std::vector<ObjectParameter*> entries;
    for (ConfigParameters& layout : layouts) {
        // Matched by object, not by path, so two paths that lead to the same object share one
        // entry.
        ObjectParameter* entry
            = FindFirst(layout.ObjectParameterList, [&](const ObjectParameter& one) { return one.Obj.Get() == &object; });
        if (!entry) {
            // Growing the list may move its elements, so the returned pointers shouldn't be kept
            // once another object is added; ReadLayouts fetches them anew for each object.
            entry = &layout.ObjectParameterList.emplace_back();
            entry->Obj = object;
            // A layout that never names the object thus keeps it on or off as the file has it.
            entry->Active = object.IsActiveSelf();
        }
        entries.push_back(entry);
    }
    return entries;
}

void ReadEntry(DataReader& reader, const std::vector<ObjectParameter*>& entries, ObjectParameter& own, const Authored& words)
{
    // Set before the words are read so that "Active" can override it: {"Active": false, "Alpha":
    // 0} starts as on and ends as off, while a plain `false` is off at once.
    own.Active = words.IsObject() || words.Flag();
    // Each word is attempted by itself, so a mistake in one doesn't keep the others from being
    // checked.
    if (words.IsObject())
        for (const auto& word : words.Members())
            reader.Attempt([&] { WordReader(reader, entries, own, word.second).Read(word.first); });
}

} // namespace

std::vector<ConfigParameters> ReadLayouts(const Authored& layouts, SceneObject& owner)
{
    DataReader reader = Assets::Current().NewReader();
    // All layouts exist, still empty, before the first object is read, because EntriesOf adds an
    // object to every one of them.
    std::vector<ConfigParameters> read
        = Select(layouts.Names(), [](const std::string& name) { return ConfigParameters{name, {}}; });
    for (std::size_t i = 0; i < read.size(); i++)
        for (const auto& named : layouts[i].Members())
            reader.Attempt([&] {
                SceneObject* const object = owner.FindAt(named.first);
                if (!object)
                    named.second.Fail("the path of an object", fmt::format("\"{}\"", named.first));
                // EntriesOf goes through the layouts in order, so entries[i] belongs to layout i.
                const std::vector<ObjectParameter*> entries = EntriesOf(read, *object);
                ReadEntry(reader, entries, *entries[i], named.second);
            });
    // Stops here on mistakes, so that the pass below works on fully read records. That pass can't
    // run earlier: which values some layout sets is known only after the last one is read.
    reader.ThrowMistakes();
    // The first layout's list stands for all, since EntriesOf keeps the same objects in each;
    // without layouts there is no front() to ask. EntriesOf now finds entries and adds none.
    for (std::size_t i = 0; !read.empty() && i < read.front().ObjectParameterList.size(); i++) {
        const std::vector<ObjectParameter*> entries = EntriesOf(read, *read.front().ObjectParameterList[i].Obj);
        CompleteTexts(entries);
        CompletePictures(entries);
    }
    return read;
}

} // namespace Kwex::Tamber

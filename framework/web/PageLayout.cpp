/*
 * Lays out a page with litehtml and turns it into plain data: pieces to draw, links, anchors and
 * addresses of missing files. PageWriter is the container that litehtml calls back. While the
 * document is parsed and rendered it answers for fonts, widths, sheets and picture sizes; while it
 * is drawn it appends pieces to Page. Write keeps these steps in order and then walks the elements
 * for links and anchors. Nothing is fetched here: a caller adds the missing files to the source
 * and asks for a new layout.
 */
#include "framework/web/PageLayout.h"

#include "engine/assets/AssetRef.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Sprite.h"
#include "engine/text/Font.h"
#include "engine/text/TextBlock.h"
#include "engine/text/Typesetter.h"

#include <litehtml/litehtml.h>
#include <litehtml/url.h>
#include <unicode/unistr.h>

#include <deque>

// The only file that sees the layout library.
namespace Kwex::Tamber {

namespace {

constexpr const char* DefaultStyleKey = "web/default.css";
constexpr int DefaultFontSize = 24;
constexpr int LightestBoldWeight = 600;

// Shares of a font's size.
constexpr float Ascent = 0.95f;
constexpr float Descent = 0.25f;
constexpr float SmallLetterHeight = 0.5f;

int Whole(float length)
{
    return static_cast<int>(std::lround(length));
}

Colour ColourOf(litehtml::web_color colour)
{
    // Brings bytes to the range from 0 to 1, so 255 becomes 1.
    return Colour::FromVector(Vector4(colour.red, colour.green, colour.blue, colour.alpha) / 255.f);
}

PageLayout::Place PlaceOf(const litehtml::position& place)
{
    return {{place.x, place.y}, {place.width, place.height}};
}

/// Answers the library's questions, and writes down what it draws.
class PageWriter final : public litehtml::document_container {
public:
    // The source is held by reference and must outlive the writer.
    PageWriter(const PageSource& source, Vector2 viewSize) : Source(source), BaseUrl(source.Url), ViewSize(viewSize) {}

    PageLayout Write()
    {
        litehtml::context context;
        // The copy into a std::string gives the bytes the closing zero that litehtml expects.
        context.load_master_stylesheet(std::string(Assets::Current().Open(DefaultStyleKey).Bytes()).c_str());
        const auto document = litehtml::document::createFromUTF8(Source.Html.c_str(), this, &context);
        // Only the width is given; the height follows from the content.
        document->render(Whole(ViewSize.x));
        // Never smaller than the view, yet larger where the content is longer or can't be made
        // narrower.
        Page.Size = glm::max(ViewSize, Vector2(document->width(), document->height()));
        const litehtml::position all(0, 0, Whole(Page.Size.x), Whole(Page.Size.y));
        // The clip is the whole page and not the view, so what must be scrolled to is drawn as
        // well.
        document->draw(0, 0, 0, &all);
        // Placements exist only after rendering, so links are noted last.
        if (document->root())
            NoteLinks(*document->root(), nullptr);
        // Page is a member, which a plain return would copy. The writer is spent after this.
        return std::move(Page);
    }

private:
    struct Face {
        AssetRef<Font> File;
        TextStyle Style;
    };

    // Without a base, or with an empty one, the page's own address counts, or the one that
    // set_base_url put in its place.
    std::string Resolve(const std::string& reference, const char* base = nullptr) const
    {
        return litehtml::resolve(litehtml::url(base && *base ? base : BaseUrl), litehtml::url(reference)).string();
    }

    /// A link may break over lines, so each word and picture inside it answers by itself.
    void NoteLinks(const litehtml::element& element, const char* target)
    {
        // Where an id occurs twice, try_emplace keeps the first element.
        if (const char* const id = element.get_attr("id"))
            Page.Anchors.try_emplace(id, element.get_placement().y);
        // The target is handed down to everything inside the link. An "a" without an address sets
        // it to null, so nothing inside it answers.
        if (std::string_view(element.get_tagName()) == "a")
            target = element.get_attr("href");
        // Only elements without children get an area; a paragraph's box would also cover the empty
        // space beside its words.
        if (target && element.get_children_count() == 0)
            Page.Links.push_back({PlaceOf(element.get_placement()), Resolve(target)});
        for (std::size_t index = 0; index < element.get_children_count(); index++)
            NoteLinks(*element.get_child(static_cast<int>(index)), target);
    }

    void AddPatch(const litehtml::position& place, litehtml::web_color colour, Vector4 radii = Vector4(0))
    {
        // Leaves out what would not be seen: clear colours and empty areas.
        if (colour.alpha > 0 && place.width > 0 && place.height > 0)
            Page.Pieces.push_back({PlaceOf(place), PageLayout::Patch{ColourOf(colour), radii}});
    }

    Ref<Sprite> FindPicture(const std::string& reference, const char* base) const
    {
        const auto found = Source.Pictures.find(Resolve(reference, base));
        // Null both for a picture not yet fetched and for one that failed.
        return found == Source.Pictures.end() ? nullptr : found->second;
    }

    // Text. A font's handle is its place in Faces, from 1.

    litehtml::uint_ptr create_font(const char*, int size, int weight, litehtml::font_style slant, unsigned decoration,
        litehtml::font_metrics* metrics) override
    {
        // Wrapping is off because litehtml breaks the lines itself, and markup is off so that a
        // page's characters show as they stand.
        const TextStyle style{
            .Size = static_cast<float>(size),
            .Wraps = false,
            .Italic = slant == litehtml::fontStyleItalic,
            .Underline = (decoration & litehtml::font_decoration_underline) != 0,
            .StrikeThrough = (decoration & litehtml::font_decoration_linethrough) != 0,
            .ReadsMarkup = false,
        };
        // There are two faces: weights from 600 take the strong one, lighter ones the body. The
        // family asked for is ignored.
        Faces.push_back({AssetRef<Font>(weight >= LightestBoldWeight ? "fonts/strong.json" : "fonts/body.json"), style});
        // For size 24 the ascent is 22.8, rounded to 23, and the descent 6, so the height is 29;
        // small letters get 12.
        metrics->ascent = Whole(style.Size * Ascent);
        metrics->descent = Whole(style.Size * Descent);
        metrics->height = metrics->ascent + metrics->descent;
        metrics->x_height = Whole(style.Size * SmallLetterHeight);
        return Faces.size();
    }

    int text_width(const char* text, litehtml::uint_ptr font) override
    {
        const Face& face = Faces.at(font - 1);
        // Reshapes Ruler for each line and reads the width at once. If "x x" is 30 wide and "xx"
        // 24, a space counts as 6.
        const auto widthOf = [&](const std::string& line) {
            Ruler.Shape(line, face.Style, *face.File, Typesetter::Current().Shaper);
            return Ruler.PreferredWidth();
        };
        // A space at the end of a line has no width.
        return Whole(std::string_view(text) == " " ? widthOf("x x") - widthOf("xx") : widthOf(text));
    }

    /// The library draws word by word; what follows on in the same look joins the piece before.
    void draw_text(litehtml::uint_ptr, const char* text, litehtml::uint_ptr font, litehtml::web_color colour,
        const litehtml::position& place) override
    {
        const Face& face = Faces.at(font - 1);
        PageLayout::Words words{text, face.File.Key, face.Style, ColourOf(colour)};
        if (!Page.Pieces.empty()) {
            auto& [lastPlace, last] = Page.Pieces.back();
            auto* const before = std::get_if<PageLayout::Words>(&last);
            // True only where the new word starts exactly at the end of the last piece and at the
            // same top: after one at 100 that is 40 wide, the next must be at 140. A patch or
            // picture drawn in between also starts a new piece.
            const bool followsOn = lastPlace.Corner + Vector2(lastPlace.Size.x, 0) == PlaceOf(place).Corner;
            if (before && followsOn && before->FontKey == words.FontKey && before->Style == words.Style
                && before->Ink == words.Ink) {
                before->Text += words.Text;
                lastPlace.Size.x += static_cast<float>(place.width);
                return;
            }
        }
        Page.Pieces.push_back({PlaceOf(place), std::move(words)});
    }

    void transform_text(std::string& text, litehtml::text_transform transform) override
    {
        // ICU works on whole letters, not bytes, and may change the length: "ß" in upper case is
        // "SS". Other transforms leave the text as it was.
        icu::UnicodeString letters = icu::UnicodeString::fromUTF8(text);
        if (transform == litehtml::text_transform_uppercase)
            letters.toUpper();
        else if (transform == litehtml::text_transform_lowercase)
            letters.toLower();
        else if (transform == litehtml::text_transform_capitalize)
            letters.toTitle(nullptr);
        text.clear();
        letters.toUTF8String(text);
    }

    // Faces stay until the writer goes, so a handle never comes to mean another font.
    void delete_font(litehtml::uint_ptr) override {}
    // In integers, so cut: 12 points give 16 pixels and 10 give 13.
    int pt_to_px(int points) const override { return points * 4 / 3; }
    int get_default_font_size() const override { return DefaultFontSize; }
    const char* get_default_font_name() const override { return "sans-serif"; }

    // Boxes and pictures.

    void draw_background(litehtml::uint_ptr, const litehtml::background_paint& paint) override
    {
        const litehtml::border_radiuses& round = paint.border_radius;
        // The colour goes in before the picture, as pieces are kept in the order of drawing.
        AddPatch(paint.clip_box, paint.color, {round.bottom_left_x, round.bottom_right_x, round.top_right_x, round.top_left_x});
        if (const Ref<Sprite> picture = paint.image.empty() ? nullptr : FindPicture(paint.image, paint.baseurl.c_str()))
            Page.Pieces.push_back(
                {{{paint.position_x, paint.position_y}, {paint.image_size.width, paint.image_size.height}}, picture});
    }

    void draw_borders(litehtml::uint_ptr, const litehtml::borders& borders, const litehtml::position& box, bool) override
    {
        const auto draw = [this](const litehtml::border& side, const litehtml::position& place) {
            // The styles "none" and "hidden" come first in litehtml's enumeration; each later one
            // is drawn as a plain strip.
            if (side.style > litehtml::border_style_hidden)
                AddPatch(place, side.color);
        };
        // The strips lie inside the box: with its right edge at 200, a border 2 wide starts at
        // 198.
        draw(borders.top, {box.x, box.y, box.width, borders.top.width});
        draw(borders.bottom, {box.x, box.bottom() - borders.bottom.width, box.width, borders.bottom.width});
        draw(borders.left, {box.x, box.y, borders.left.width, box.height});
        draw(borders.right, {box.right() - borders.right.width, box.y, borders.right.width, box.height});
    }

    /// Numbers and letters come as text.
    void draw_list_marker(litehtml::uint_ptr, const litehtml::list_marker& marker) override
    {
        const bool isSquare = marker.marker_type == litehtml::list_style_type_square;
        // Half the width as radius makes a disc: a marker 8 wide gets 4.
        AddPatch(marker.pos, marker.color, Vector4(isSquare ? 0 : static_cast<float>(marker.pos.width) / 2));
    }

    void load_image(const char* reference, const char* base, bool) override
    {
        // A picture that failed has an entry in the source, if a null one, and so is not listed
        // again.
        if (const std::string url = Resolve(reference, base); *reference && !Source.Pictures.contains(url))
            Page.MissingPictures.insert(url);
    }

    void get_image_size(const char* reference, const char* base, litehtml::size& size) override
    {
        // An unknown picture takes no room of its own, so text may move once it has arrived and
        // the page is laid out again.
        const Ref<Sprite> picture = FindPicture(reference, base);
        size.width = picture ? Whole(picture->Size().x) : 0;
        size.height = picture ? Whole(picture->Size().y) : 0;
    }

    // The page's surroundings.

    void import_css(std::string& text, const std::string& reference, std::string& base) override
    {
        // Also handed back to litehtml, so that references inside the sheet are resolved against
        // the sheet's address and not the page's.
        base = Resolve(reference, base.c_str());
        // A sheet not in the source is only noted, and the page is laid out without it for now.
        // One that failed is there as empty text.
        if (const auto found = Source.StyleSheets.find(base); found == Source.StyleSheets.end())
            Page.MissingStyleSheets.insert(base);
        else if (Imported.insert(base).second) // sheets may import each other
            text = found->second;
    }

    void set_base_url(const char* url) override { BaseUrl = url ? Resolve(url) : BaseUrl; }
    // The view's size and not the page's, which isn't known until rendering is done.
    void get_client_rect(litehtml::position& client) const override { client = {0, 0, Whole(ViewSize.x), Whole(ViewSize.y)}; }

    void get_media_features(litehtml::media_features& media) const override
    {
        media.type = litehtml::media_type_screen;
        media.width = media.device_width = Whole(ViewSize.x);
        media.height = media.device_height = Whole(ViewSize.y);
        media.color = 8;
        // Dots an inch; agrees with pt_to_px, since 96 / 72 is 4 / 3.
        media.resolution = 96;
    }

    // What a page that stands still has no use for.

    void set_caption(const char*) override {}
    void link(const litehtml::document::ptr&, const litehtml::element::ptr&) override {}
    void on_anchor_click(const char*, const litehtml::element::ptr&) override {}
    void set_cursor(const char*) override {}
    void set_clip(const litehtml::position&, const litehtml::border_radiuses&, bool, bool) override {}
    void del_clip() override {}
    void get_language(std::string&, std::string&) const override {}
    litehtml::element::ptr create_element(const char*, const litehtml::string_map&, const litehtml::document::ptr&) override
    {
        // Null leaves it to litehtml to make its own element for the tag.
        return {};
    }

    const PageSource& Source;
    std::string BaseUrl;
    Vector2 ViewSize;
    std::deque<Face> Faces;
    std::set<std::string> Imported;
    // Used for measuring alone; its content is replaced with each width.
    TextBlock Ruler;
    PageLayout Page;
};

} // namespace

PageLayout PageLayout::Of(const PageSource& source, Vector2 viewSize)
{
    return PageWriter(source, viewSize).Write();
}

// The first link in document order wins where areas overlap. The point is in page units from the
// top left corner. The result points into Links, so it is valid only as long as this layout is.
const PageLayout::Link* PageLayout::LinkAt(Vector2 point) const
{
    for (const Link& link : Links)
        if (Rect::At(link.Place.Corner, link.Place.Size).Contains(point))
            return &link;
    return nullptr;
}

} // namespace Kwex::Tamber

#pragma once
#include "engine/base/Colour.h"
#include "engine/base/Ref.h"
#include "engine/text/TextStyle.h"
#include "framework/Tamber.h"

#include <map>
#include <set>
#include <string>
#include <variant>
#include <vector>

namespace Orbis {
class Sprite;
}

namespace Kwex::Tamber {

/// What has been fetched of a web page. Addresses are absolute; what couldn't be had stands there empty.
struct PageSource {
    std::string Url;
    std::string Html;
    std::map<std::string, std::string> StyleSheets;
    std::map<std::string, Ref<Sprite>> Pictures;
};

/// A web page as things to draw. Lengths are canvas units from its upper left corner, y down.
struct PageLayout {
    struct Place {
        Vector2 Corner{0};
        Vector2 Size{0};
    };

    struct Patch {
        Colour Fill;
        Vector4 Radii{0}; // counter-clockwise from the lower left
    };

    /// Text of one look, within one line.
    struct Words {
        std::string Text;
        std::string FontKey;
        TextStyle Style;
        Colour Ink;
    };

    struct Piece {
        PageLayout::Place Place;
        std::variant<Patch, Words, Ref<Sprite>> What;
    };

    struct Link {
        PageLayout::Place Place;
        std::string Url;
    };

    /// Reads HTML and CSS, but runs no scripts. All text is set in the game's own faces.
    static PageLayout Of(const PageSource& source, Vector2 viewSize);

    /// Null where there is none.
    const Link* LinkAt(Vector2 point) const;

    Vector2 Size{0};
    std::vector<Piece> Pieces; // from the back to the front
    std::vector<Link> Links;
    std::map<std::string, float> Anchors; // how far down each id stands

    // What the page names and the source lacks: fetch it, and lay out again.
    std::set<std::string> MissingStyleSheets;
    std::set<std::string> MissingPictures;
};

} // namespace Kwex::Tamber

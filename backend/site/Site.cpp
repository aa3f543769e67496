#include "backend/site/Site.h"

#include "engine/base/Files.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

namespace Kwex::Backend {

namespace {

std::string Escaped(const std::string& text)
{
    return Orbis::ReplaceAll(Orbis::ReplaceAll(text, "&", "&amp;"), "<", "&lt;");
}

std::string ToHtml(const std::string& title, const std::string& text)
{
    std::string body;
    for (const std::string escaped = Escaped(text); const std::string_view line : Orbis::Split(escaped, '\n'))
        body += line.starts_with("# ") ? fmt::format("<h2>{}</h2>", line.substr(2)) : fmt::format("<p>{}</p>", line);
    constexpr std::string_view style
        = "body{background:#FFF9F0;color:#2B2350;font:22px sans-serif;margin:32px}h1,h2{color:#5434D0}";
    return fmt::format("<!doctype html><html><head><meta charset=\"utf-8\"><title>{0}</title><style>{1}</style></head>"
                       "<body><h1>{0}</h1>{2}</body></html>",
        Escaped(title), style, body);
}

} // namespace

Site::Site(const Backend::Content& content) : Content(content) {}

Response Site::Answer(const Request& request) const
{
    const std::vector<std::string_view> steps = Orbis::Split(request.Path, '/');
    if (request.Method != "GET" || steps.size() != 2)
        return {.Status = 404};
    if (steps[0] == "pictures" && steps[1].ends_with(".png"))
        return AnswerPicture(std::string(steps[1].substr(0, steps[1].rfind('.'))));
    if (steps[0] == "pages")
        return AnswerPage(std::string(steps[1]), request.Parameter("lang"));
    return {.Status = 404};
}

bool Site::Has(const std::string& path) const
{
    const std::vector<std::string_view> steps = Orbis::Split(path, '/');
    if (steps.size() != 2)
        return false;
    const std::string name(steps[1]);
    if (steps[0] == "pictures")
        return name.ends_with(".png") && Content.Pictures.contains(name.substr(0, name.rfind('.')));
    return steps[0] == "pages" && Content.Pages.contains(name);
}

Response Site::AnswerPicture(const std::string& name) const
{
    const std::filesystem::path file = Orbis::FindProgramHome() / "build/made/site" / (name + ".png");
    if (!Content.Pictures.contains(name) || !std::filesystem::exists(file))
        return {.Status = 404};
    return {.ContentType = "image/png", .Body = Orbis::ReadFile(file)};
}

Response Site::AnswerPage(const std::string& name, const std::string& language) const
{
    if (!Content.Pages.contains(name))
        return {.Status = 404};
    const Page& page = Content.Pages.at(name);
    if (page.Title.ByLanguage.empty())
        return {.ContentType = "text/plain; charset=utf-8", .Body = page.Text.In(language)};
    return {.ContentType = "text/html; charset=utf-8", .Body = ToHtml(page.Title.In(language), page.Text.In(language))};
}

} // namespace Kwex::Backend

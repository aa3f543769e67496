/*
 * Joins a shader and the files it includes into one Source while reading the engine's own lines
 * out of it. Include copies a file line by line and calls itself for nested files; Interpret and
 * ReadProperties turn what they recognise into the blend, queue, keywords, passes and defaults.
 * Origins gains one entry per line of Source, which lets PlaceOf and Fail name the file and line.
 */
#include "engine/graphics/ShaderText.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>

#include <algorithm>
#include <sstream>

namespace Orbis {

namespace {

/// What stands between spaces, commas and semicolons.
std::istringstream WordsOf(std::string text)
{
    std::ranges::replace_if(text, [](char letter) { return letter == ',' || letter == ';'; }, ' ');
    std::istringstream words(std::move(text));
    // With the classic locale "0.5" reads the same whatever the process's locale is.
    words.imbue(std::locale::classic());
    return words;
}

} // namespace

ShaderText::ShaderText(const std::string& file, const Reader& read) : OwnKey("shaders/" + file)
{
    Include("Common.glsl", read);
    Include(file, read);
    // Waits until both files are read, since blend and queue lines may come in either order. A
    // ground shader stays ground.
    if (Blend != Blending::None && Queue == DrawQueue::Opaque)
        Queue = DrawQueue::Transparent;
}

std::string ShaderText::PlaceOf(std::size_t line) const
{
    // Numbers outside the source give its first or last line.
    const Origin& origin = Origins[std::clamp<std::size_t>(line, 1, Origins.size()) - 1];
    return fmt::format("shaders/{}:{}", Files[origin.File], origin.Line);
}

void ShaderText::Fail(std::string_view expected) const
{
    // The last origin is the line being interpreted, because Include adds it before calling
    // Interpret.
    throw DataError(fmt::format("{}: expected {}", PlaceOf(Origins.size()), expected));
}

void ShaderText::Include(const std::string& file, const Reader& read)
{
    // A file goes in once, which also ends circles of includes.
    if (std::ranges::count(Files, file))
        return;
    Origin origin{Files.size(), 0};
    Files.push_back(file);
    std::istringstream lines(read(file));
    for (std::string line; std::getline(lines, line);) {
        origin.Line++;
        Origins.push_back(origin);
        if (constexpr std::string_view start = "#include \""; line.starts_with(start)) {
            // The empty line stands for the include itself, so that Source and Origins stay in
            // step.
            Source += '\n';
            Include(line.substr(start.size(), line.rfind('"') - start.size()), read);
        } else {
            Source += line + '\n';
            Interpret(line);
        }
    }
}

void ShaderText::Interpret(const std::string& line)
{
    if (line.starts_with("uniform "))
        return ReadProperties(line);
    if (!line.starts_with("// "))
        return;
    std::istringstream words = WordsOf(line.substr(3));
    std::string topic;
    std::string word;
    words >> topic;
    if (topic == "blend:") {
        words >> word;
        if (word != "alpha" && word != "premultiplied" && word != "add")
            Fail("alpha, premultiplied or add");
        Blend = word == "alpha" ? Blending::Alpha : word == "add" ? Blending::Add : Blending::Premultiplied;
    } else if (topic == "queue:") {
        if (!(words >> word) || word != "ground")
            Fail("ground; a blend line makes a shader transparent");
        Queue = DrawQueue::Ground;
    } else if (topic == "passes:") {
        if (!(words >> Passes) || Passes < 1)
            Fail("a number of passes");
    } else if (topic == "keywords:") {
        while (words >> word)
            Keywords.push_back({word, word});
        // Counts the keywords of all files read so far, not just this one's.
        if (Keywords.size() > 32)
            Fail("at most 32 keywords");
    }
}

void ShaderText::ReadProperties(const std::string& line)
{
    Vector4 numbers(0);
    if (const std::size_t given = line.find("// ="); given != std::string::npos) {
        std::istringstream words = WordsOf(line.substr(given + 4));
        int count = 0;
        // Numbers not given stay 0: "// = 0.5" makes (0.5, 0, 0, 0). A fifth is not read.
        for (float number = 0; count < 4 && words >> number; count++)
            numbers[count] = number;
        if (count == 0)
            Fail("a default of one to four numbers");
    }
    // Stops at the semicolon, or the comment's words would count as names.
    std::istringstream words = WordsOf(line.substr(0, line.find(';')));
    std::string type;
    // The second read overwrites "uniform" with the type.
    words >> type >> type;
    if (type == "lowp" || type == "mediump" || type == "highp")
        words >> type;
    for (std::string name; words >> name;)
        Defaults.SetVector(name, type == "sampler2D" ? MaterialValues::WholeTexture : numbers);
}

} // namespace Orbis

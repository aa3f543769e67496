#pragma once

#include "backend/data/Vocabulary.h"

#include <deque>
#include <map>

namespace Kwex::Backend {

/// What came in, by call or hub method, so that a test can ask what the game really sent. Strangers must not be able to fill it,
/// so only the latest are kept, and only small ones.
class Traffic {
public:
    /// Stands for every name that nobody here answers to.
    static constexpr const char* Other = "other";

    /// Credentials among the fields, which are JSON, are replaced by "(hidden)".
    void Record(const std::string& name, std::string_view fields);

    int Count(const std::string& name) const;
    json::array Latest(const std::string& name) const;

private:
    struct History {
        int Count = 0;
        std::deque<std::string> Latest; ///< As text, which takes much less than what it is read into.
    };

    std::map<std::string, History> ByName;
};

} // namespace Kwex::Backend

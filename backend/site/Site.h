#pragma once

#include "backend/data/Content.h"
#include "backend/net/Http.h"

namespace Kwex::Backend {

/// What the backend's answers point to: "pictures/NAME.png" and "pages/NAME?lang=…".
class Site {
public:
    explicit Site(const Backend::Content& content);

    Response Answer(const Request& request) const;
    bool Has(const std::string& path) const;

private:
    Response AnswerPicture(const std::string& name) const;
    Response AnswerPage(const std::string& name, const std::string& language) const;

    const Backend::Content& Content;
};

} // namespace Kwex::Backend

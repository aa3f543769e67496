#pragma once

namespace Orbis {

class ContentChecker;

/// What the backend's quiz and the client's scenes must agree on: how many questions a course has, and which countries there are.
void AddQuizRules(ContentChecker& checker);

} // namespace Orbis

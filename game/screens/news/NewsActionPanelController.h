#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/news/News.h"

#include <functional>

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class TextController;

/// Below an article: its link, or its gift.
class NewsActionPanelController final : public Component {
public:
    static void Describe(TypeBuilder<NewsActionPanelController>& type);

    void Init(const std::function<void(NewsActionPanelController&)>& onClickButton);
    void UpdatePanel(Ref<INews> news);
    void UpdateActionButton();

    const Ref<INews>& News() const { return Shown; }

private:
    void SetUpGiveaway();

    ObjectRef<TextController> QuantityText;
    ObjectRef<ButtonController> ButtonSurvey;
    ObjectRef<ButtonController> ButtonCollect;
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<KinomatorBase> Gift;
    Ref<INews> Shown;
};

} // namespace Kwex::Valdor

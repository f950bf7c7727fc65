#include "game/ui/story/quest_card.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/reward_bubble.h"
#include "game/quests/quest_chain.h"
#include "game/texts/localization_provider.h"

COMPONENT(QuestBookItemView)
COMPONENT(QuestBookGiftView)

// ---- A quest

/// Its key is that of the title with another ending.
static std::string DescriptionKey(const std::string& titleKey) {
    return titleKey.substr(0, titleKey.rfind('.')) + ".description";
}

void QuestBookItemView::Init(QuestRef quest, PictureRef icon, ILocalizationProvider& localization) {
    _quest = std::move(quest);
    _title->SetKey(_quest->LocalizationNameKey);
    std::string description = DescriptionKey(_quest->LocalizationNameKey);
    if (localization.GetTranslation(description, false).empty())
        _description->Object().SetActive(false);
    else
        _description->SetKey(description);
    if (icon) _icon->SetPicture(std::move(icon));
    _price->SetText(Format("x{0}", _quest->UnlockStarsCost));
    _startButton->Clicked.Subscribe(this, [this] { OnSelectQuest(*this); });
}

void QuestBookItemView::Glow() {
    _glow->Object().SetActive(true);
    FadeTo(_glow, 1, 0.2f);
}

Tween QuestBookItemView::PlayStarExplosion() {
    constexpr float Pause = 0.2f, PunchTime = 0.8f, FadeTime = 0.4f, RiseTime = 0.8f, Rise = 100;
    _glow->Object().SetActive(false);
    _starBurst->Restart();
    _spent->SetText(Format("-{0}", _quest->UnlockStarsCost));
    Tween sequence = Sequence(this);
    sequence.Insert(Pause, PunchScale(_startButton, {0.1f, 0.1f}, PunchTime, 4))
        .Insert(2 * Pause,
                [this] {
                    _spent->SetAlpha(0);
                    _spent->Object().SetActive(true);
                })
        .Insert(2 * Pause, FadeTo(_spent, 1, FadeTime))
        .Insert(2 * Pause, MoveAnchoredBy(UiRect::Of(_spent->Object()), {0, Rise}, RiseTime).Easing(Ease::OutQuad))
        .Append(FadeTo(_spent, 0, FadeTime));
    return sequence;
}

void QuestBookItemView::ShowDone() {
    _startButton->Object().SetActive(false);
    _done->SetActive(true);
}

void QuestBookItemView::PlayCheckMarkAnimation() {
    _checkMark->Object().SetActive(true);
    _checkMark->Play(0, "check_paint");
}

Vector2 QuestBookItemView::CheckMarkPosition() const { return _checkMark->Object().Position().XY(); }

// ---- The chapter

static float ShareOf(int progress, int max) {
    return progress < 1 ? 0 : static_cast<float>(progress) / static_cast<float>(max);
}

void QuestBookGiftView::Init(const std::vector<ShopProduct>& rewards, ILocalizationProvider& localization) {
    _bubble->Init(rewards, localization);
    _chestButton->Clicked.Subscribe(this, [this] { _bubble->Show(); });
}

void QuestBookGiftView::SetTexts(std::string chapter, const std::string& name) {
    _chapter->SetText(std::move(chapter));
    _name->SetText(name);
}

void QuestBookGiftView::SetProgress(int progress, int max) {
    progress = std::clamp(progress, 0, max);
    _count->SetText(Format("{0}/{1}", progress, max));
    _bar->SetValue(ShareOf(progress, max));
}

Tween QuestBookGiftView::RaiseProgress(int progress, int max) {
    _sparks->Restart();
    return Sequence(this).Append(SlideTo(_bar, ShareOf(progress, max), 0.3f)).Append([this, progress, max] {
        SetProgress(progress, max);
        _sparks->Stop();
    });
}

void QuestBookGiftView::AnimateGreenProgress(int progress, int max) {
    _greenBar->SetValue(_bar->Value());
    _sparks->Restart();
    Sequence(this)
        .Append(PunchScale(_bar, {0.1f, 0.1f}, 0.3f, 1))
        .Append([this] { _greenBar->Object().SetActive(true); })
        .Append(SlideTo(_greenBar, ShareOf(progress, max), 0.5f));
}

UiRect& QuestBookGiftView::Bar() const { return UiRect::Of(_bar->Object()); }

void QuestBookGiftView::LeaveChest(SceneObject& above) {
    _bubble->Hide();
    _chestButton->SetInteractable(false);
    _chest->Object().SetParent(&above);
    if (auto* figure = _chest->Object().FindBelow<Skeleton>()) figure->Play(0, "1_box_idle", true);
}

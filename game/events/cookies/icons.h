// The jar at its fill: over the town, beside the card of a level, and beside the mascot who warns of a loss.
#pragma once
#include "engine/motion/curve.h"
#include "game/events/card_icons.h"
#include "game/events/event_map_icons.h"

/// One picture for each fill, the empty jar first.
class CookieJarPicture final : public Component {
public:
    /// Only this one is seen; beyond the last one that one.
    SceneObject& Show(int completedStages);
    void Describe(auto& field) { field("Fills", _fills, Required); }

private:
    std::vector<Ref<SceneObject>> _fills;
};

class CookieJarIconProvider final : public GameEventIconProvider {
public:
    explicit CookieJarIconProvider(const Services& services)
        : GameEventIconProvider(
              {GameEventType::CookieJar, PrefabType::CookiesJarMapIcon, WindowType::CookieJarEventWindow}, services) {}

protected:
    void ShowProgress(GameEventMapIcon& icon, const GameEventProgress& progress) override;
};

/// When a stage was gained or lost, the old picture jumps and comes down as the new one.
class CookiesIconChangeEffect final : public Component {
public:
    void DoEffect(SceneObject& first, SceneObject& second, ISoundProvider& sounds, std::function<void()> onChangeIcon);
    void Describe(auto& field) {
        field("Glow", _glow, Required);
        field("Sparks", _particles, Required);
        field("Width", _xScaleCurve, Required);
        field("Height", _yScaleCurve, Required);
        field("Jump", _yPositionCurve, Required);
        field("Delay", _delay);
        field("Duration", _duration);
    }

private:
    Ref<Drawn> _glow;
    Ref<SceneObject> _particles;
    Curve _xScaleCurve, _yScaleCurve, _yPositionCurve;
    float _delay = 1, _duration = 0.5f;
    Tween _running;
};

class CookiesEventSelectLevelIcon final : public GameEventSelectLevelIcon {
public:
    void Describe(auto& field) {
        GameEventSelectLevelIcon::Describe(field);
        field("Jar", _jar, Required);
    }

protected:
    void ShowProgress(BaseGameEventExecutionStrategy& event) override;

private:
    Ref<CookieJarPicture> _jar;
};

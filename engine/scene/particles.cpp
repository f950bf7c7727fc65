#include "engine/scene/particles.h"

#include "engine/base/frame_clock.h"
#include "engine/device/painter.h"
#include "engine/scene/component_class.h"

COMPONENT(Particles)

template <class Call>
void Particles::ForEach(bool withChildren, Call call) const {
    std::vector<Particles*> all;
    if (withChildren)
        Object().FindAllBelow<Particles>(all, true);
    else
        all.push_back(const_cast<Particles*>(this));
    for (Particles* one : all) call(*one);
}

void Particles::Play(bool withChildren) {
    ForEach(withChildren, [](Particles& one) {
        if (one._state == State::Stopped) one._time = one._unborn = 0;
        one._state = State::Playing;
    });
}

void Particles::Stop(bool withChildren) {
    ForEach(withChildren, [](Particles& one) { one._state = State::Stopped; });
}

void Particles::Pause(bool withChildren) {
    ForEach(withChildren, [](Particles& one) {
        if (one._state == State::Playing) one._state = State::Paused;
    });
}

void Particles::Restart(bool withChildren) {
    ForEach(withChildren, [](Particles& one) {
        one._flying.clear();
        one._state = State::Stopped;
    });
    Play(withChildren);
}

bool Particles::IsPlaying(bool withChildren) const {
    bool isPlaying = false;
    ForEach(withChildren, [&](const Particles& one) {
        isPlaying = isPlaying || one._state == State::Playing || !one._flying.empty();
    });
    return isPlaying;
}

void Particles::OnEnabled() {
    _random.SetSeed(static_cast<uint64_t>(Random::Shared().Below(1 << 30)));
    if (_playsAtOnce) Restart(false);
}

void Particles::Bear(float age) {
    Particle& born = _flying.emplace_back();
    float direction = Between(_direction);
    Affine turned = Affine::Of({}, direction, {1, 1});
    born.Position = {_random.Between(-_area.X / 2, _area.X / 2), _random.Between(-_area.Y / 2, _area.Y / 2)};
    born.Movement = turned.Direction({Between(_speed), 0});
    born.Age = age;
    born.Life = std::max(Between(_life), 0.01f);
    born.Size = Between(_size);
    born.Turn = Between(_turn);
    born.Spin = Between(_spin);
    born.Picture = _random.Pick(_pictures).get();
}

void Particles::OnAnimate() {
    float step = FrameClock::Step();
    if (_state == State::Paused || (_state == State::Stopped && _flying.empty())) return;

    for (Particle& one : _flying) {
        one.Age += step;
        one.Movement += _gravity * step;
        one.Movement = one.Movement * std::max(1 - _drag * step, 0.0f);
        one.Position += one.Movement * step;
        one.Turn += one.Spin * step;
    }
    std::erase_if(_flying, [](const Particle& one) { return one.Age >= one.Life; });

    if (_state == State::Playing && !_pictures.empty()) {
        float before = _time;
        _time += step;
        for (const ParticleBurst& burst : _bursts)
            if (burst.At < _time && (burst.At > before || (burst.At == before && before == 0)))
                for (int i = 0; i < burst.Count; i++) Bear(0);
        _unborn += _perSecond * std::min(step, std::max(_duration - before, 0.0f));
        for (; _unborn >= 1; _unborn--) Bear(0);
        if (_time >= _duration) {
            if (_isLooping)
                _time -= std::max(_duration, step);
            else
                _state = State::Stopped;
        }
    }
    LookChanged();
}

Rect Particles::LocalBounds() const {
    Rect bounds{-_area / 2, _area / 2};
    for (const Particle& one : _flying) bounds = bounds.Including(one.Position);
    return {bounds.Min / _pixelsPerUnit, bounds.Max / _pixelsPerUnit};
}

void Particles::Draw(Painter& painter, const Affine& toWorld) {
    if (_flying.empty()) return;
    if (_isAdditive) painter.SetBlend(BlendKind::Additive);
    Affine fromPixels = toWorld * Affine{1 / _pixelsPerUnit, 0, 0, 1 / _pixelsPerUnit, 0, 0};
    for (const Particle& one : _flying) {
        float share = one.Age / one.Life;
        float size = one.Size * (_sizeOverLife.empty() ? 1 : ValueAt(_sizeOverLife, share));
        ::Color color = Color();
        if (!_colorOverLife.empty()) color = color * ValueAt(_colorOverLife, share);
        if (size <= 0 || color.A <= 0) continue;
        painter.DrawPicture(*one.Picture, fromPixels * Affine::Of(one.Position, one.Turn, {size, size}),
                            Rect::Around({}, one.Picture->Size), color);
    }
    if (_isAdditive) painter.SetBlend(BlendKind::Normal);
}

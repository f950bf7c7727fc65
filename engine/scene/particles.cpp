/*
 * Gives birth to particles, moves them and draws them for one component. Play, Stop and Pause only
 * set flags, for the component and on request for all those below it; OnAnimate does the work each
 * frame, first moving what flies and then adding what is due. Places and movements are kept in
 * pixels relative to the object and turned into its points by PixelSize for bounds and drawing.
 * Particles outlive the pass that bore them, so the work goes on until the last one is gone.
 */
#include "engine/scene/particles.h"

#include "engine/base/frame_clock.h"
#include "engine/device/painter.h"
#include "engine/scene/component_class.h"
#include "engine/scene/pixel_size.h"

COMPONENT(Particles)

template <class Call>
void Particles::ForEach(bool withChildren, Call call) {
    call(*this);
    if (!withChildren) return;
    // A lambda cannot call itself by name, so it is handed to itself as `self`.
    auto below = [&call](auto& self, const SceneObject& object) -> void {
        for (SceneObject* child : object.Children()) {
            for (const auto& component : child->Components())
                if (auto* one = dynamic_cast<Particles*>(component.get())) call(*one);
            self(self, *child);
        }
    };
    below(below, Object());
}

void Particles::Play(bool withChildren) {
    ForEach(withChildren, [](Particles& one) {
        // A single pass that has reached its duration is no longer running, even while its
        // particles still fly, so Play may begin another and leave them flying.
        bool isPassRunning = one._isPlaying && (one._isLooping || one._time < one._duration);
        // A paused one only goes on from where it was; its clock is not set back.
        if (!std::exchange(one._isPaused, false) && !isPassRunning) {
            one._isPlaying = true;
            one._time = one._unborn = 0;
        }
    });
}

void Particles::Stop(bool withChildren) {
    // Only births end here. What flies lives out its time, and the pause is lifted so that it can.
    ForEach(withChildren, [](Particles& one) { one._isPlaying = one._isPaused = false; });
}

void Particles::Pause(bool withChildren) {
    // With nothing to hold, the flag stays false; otherwise the next Play would merely lift the
    // pause and start nothing.
    ForEach(withChildren, [](Particles& one) { one._isPaused = one._isPlaying || !one._flying.empty(); });
}

void Particles::Restart(bool withChildren) {
    // Stop has to come first: Play would leave a running pass as it is and only resume a paused
    // one.
    Stop(withChildren);
    ForEach(withChildren, [](Particles& one) { one._flying.clear(); });
    Play(withChildren);
}

void Particles::OnEnabled() {
    _random.SetSeed(static_cast<uint64_t>(Random::Shared().Below(1 << 30)));
    // Without this, a trail would be drawn out from wherever the object was last seen.
    _lastPlace = Object().ToWorld();
    if (_playsAtOnce) Restart(false);
}

void Particles::OnAnimate() {
    if (_isPaused || (!_isPlaying && _flying.empty())) return;
    float step = FrameClock::Step();
    if (_isTrail) StayBehind();
    // Moving comes before the births, so a new particle is first shown at its place of birth with
    // age 0.
    Fly(step);

    if (_isPlaying && (_isLooping || _time < _duration)) {
        float before = _time;
        _time = std::min(_time + step, _duration);
        // A burst belongs to the step that starts at or before it and ends after it, so it fires
        // once in a pass. With steps from 0 to 0.4 and from 0.4 to 0.8, a burst at 0.4 falls into
        // the second. One at the very end has no later step and fires when the duration is
        // reached.
        for (const ParticleBurst& burst : _bursts)
            if (burst.At < _time ? burst.At >= before : _time == _duration && burst.At == _duration)
                for (int i = 0; i < burst.Count; i++) Bear();
        // The fraction is carried over: at 25 a second, a step of 0.1 gives 2.5, so two are born
        // and 0.5 waits; the next step makes three.
        for (_unborn += _perSecond * (_time - before); _unborn >= 1; _unborn--) Bear();
        if (_isLooping && _time == _duration) _time = 0;
    } else if (_flying.empty()) {
        _isPlaying = false;
    }
    LookChanged();
}

// Their places are seen from the object: when it moves on, they move back.
void Particles::StayBehind() {
    Affine place = Object().ToWorld();
    if (place == _lastPlace) return;
    float pixel = PixelSize(Object());
    Affine toPixels{1 / pixel, 0, 0, 1 / pixel, 0, 0}, fromPixels{pixel, 0, 0, pixel, 0, 0};
    // Read from right to left: pixels to own points, out to the world by the old place, back in by
    // the new one, and to pixels again. With a pixel of 0.5 and a plain move by 10 to the right, a
    // particle shifts 20 pixels to the left and so stays put in the world.
    Affine back = toPixels * place.Inverse() * _lastPlace * fromPixels;
    for (Particle& one : _flying) {
        one.Position = back * one.Position;
        one.Movement = back.Direction(one.Movement);
    }
    _lastPlace = place;
}

void Particles::Fly(float seconds) {
    for (Particle& one : _flying) {
        one.Age += seconds;
        one.Movement += _gravity * seconds;
        // Drag can stop a particle but not turn it round: a drag of 5 over 0.3 seconds would give
        // -0.5 and is held at 0.
        one.Movement = one.Movement * std::max(1 - _drag * seconds, 0.0f);
        one.Position += one.Movement * seconds;
        one.Turn += one.Spin * seconds;
    }
    std::erase_if(_flying, [](const Particle& one) { return one.Age >= one.Life; });
}

void Particles::Bear() {
    if (_pictures.empty()) return;
    Particle& born = _flying.emplace_back();
    born.Position = {_random.Between(-_area.X / 2, _area.X / 2), _random.Between(-_area.Y / 2, _area.Y / 2)};
    // The speed points along the x axis and is then turned into the chosen direction.
    born.Movement = Affine::Of({}, Between(_direction), {1, 1}).Direction({Between(_speed), 0});
    born.Age = 0;
    // Keeps the life above zero, because Draw divides by it.
    born.Life = std::max(Between(_life), 0.01f);
    born.Size = Between(_size);
    born.Turn = Between(_turn);
    born.Spin = Between(_spin);
    // A bare pointer, so the picture must stay alive for as long as the particle flies.
    born.Picture = _random.Pick(_pictures).get();
}

Rect Particles::LocalBounds() const {
    // Starts from the whole area of birth, so the bounds are there even with nothing in flight;
    // particles count by their middles, not their size.
    Rect bounds{-_area / 2, _area / 2};
    for (const Particle& one : _flying) bounds = bounds.Including(one.Position);
    float pixel = PixelSize(Object());
    return {bounds.Min * pixel, bounds.Max * pixel};
}

void Particles::Draw(Painter& painter, const Affine& toWorld) {
    if (_flying.empty()) return;
    if (_isAdditive) painter.SetBlend(BlendKind::Additive);
    float pixel = PixelSize(Object());
    Affine fromPixels = toWorld * Affine{pixel, 0, 0, pixel, 0, 0};
    for (const Particle& one : _flying) {
        // Stays below 1, since Fly removes whatever has reached its life.
        float share = one.Age / one.Life;
        float size = one.Size * (_sizeOverLife.empty() ? 1 : ValueAt(_sizeOverLife, share));
        ::Color color = Color() * ValueAt(_colorOverLife, share); // white where nothing is said
        if (!one.Picture || size <= 0 || color.A <= 0) continue;
        painter.DrawPicture(*one.Picture, fromPixels * Affine::Of(one.Position, one.Turn, {size, size}),
                            Rect::Around({}, one.Picture->Size), color);
    }
    // The painter goes on to other pieces after this one, so the blending is put back.
    if (_isAdditive) painter.SetBlend(BlendKind::Normal);
}

// Small pictures that are born, fly and fade: steam, sparkles, confetti. Works in the world and on a canvas, at any
// scale; lengths are pixels of the pictures, so one template serves both.
#pragma once
#include "engine/base/random.h"
#include "engine/device/picture.h"
#include "engine/scene/animation_keys.h"
#include "engine/scene/draw_list.h"

#include <vector>

struct ParticleBurst {
    float At = 0;
    int Count = 1;
    void Describe(auto& field) {
        field("At", At);
        field("Count", Count, Required);
    }
};

class Particles : public Drawn {
public:
    // Each with the effects on the objects below, unless told otherwise.

    /// Begins anew when it has ended; an effect that is paused goes on.
    void Play(bool withChildren = true);
    /// No new ones are born; those that fly live to their end.
    void Stop(bool withChildren = true);
    void Pause(bool withChildren = true);
    /// Without those of before.
    void Restart(bool withChildren = true);
    /// While anything is born or flies.
    bool IsPlaying(bool withChildren = true) const;
    /// Seconds of one pass, until the last one has faded.
    float Length() const { return _duration + _life.Y; }

    void OnEnabled() override;
    void OnAnimate() override;
    void Draw(Painter& painter, const Affine& toWorld) override;
    Rect LocalBounds() const override;

    /// Pairs of numbers are the lowest and the highest value; each particle gets one in between.
    void Describe(auto& field) {
        Drawn::Describe(field);
        field("Pictures", _pictures, Required);
        field("Duration", _duration);
        field("Loop", _isLooping);
        field("PlayAtOnce", _playsAtOnce);
        field("PerSecond", _perSecond);
        field("Bursts", _bursts);
        field("Life", _life);
        field("Area", _area);
        field("Direction", _direction);
        field("Speed", _speed);
        field("Gravity", _gravity);
        field("Drag", _drag);
        field("Size", _size);
        field("Turn", _turn);
        field("Spin", _spin);
        field("SizeOverLife", _sizeOverLife);
        field("ColorOverLife", _colorOverLife);
        field("Additive", _isAdditive);
        field("PixelsPerUnit", _pixelsPerUnit);
    }

private:
    struct Particle {
        Vector2 Position, Movement;
        float Age, Life, Size, Turn, Spin;
        const ::Picture* Picture;
    };
    enum class State { Stopped, Playing, Paused };

    template <class Call>
    void ForEach(bool withChildren, Call call) const;
    void Bear(float age);
    float Between(Vector2 range) { return _random.Between(range.X, range.Y); }

    std::vector<PictureRef> _pictures;
    float _duration = 1;
    bool _isLooping = false;
    bool _playsAtOnce = true;
    float _perSecond = 0;
    std::vector<ParticleBurst> _bursts;
    Vector2 _life{1, 1};
    Vector2 _area;              // width and height of the box in which they are born
    Vector2 _direction{90, 90}; // degrees
    Vector2 _speed;
    Vector2 _gravity;
    float _drag = 0;                                // share of the speed that is lost in a second
    Vector2 _size{1, 1};                            // against the picture's own
    Vector2 _turn, _spin;                           // degrees, and degrees in a second
    std::vector<AnimationKey<float>> _sizeOverLife; // times from 0 to 1
    std::vector<AnimationKey<::Color>> _colorOverLife;
    bool _isAdditive = false;
    float _pixelsPerUnit = 108;

    State _state = State::Stopped;
    float _time = 0;
    float _unborn = 0; // part of the next particle
    std::vector<Particle> _flying;
    Random _random;
};

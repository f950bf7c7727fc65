// Small pictures that are born, fly and fade: steam, sparkles, confetti. Works in the world and on a canvas, at any
// scale; all lengths are pixels of the pictures, so one template serves both.
//
//     "Particles": { "Pictures": ["ui/effects/sparkle"], "Loop": true, "PerSecond": 3, "Life": [0.6, 1], "Area": [80,
//     40],
//                    "SizeOverLife": [ { "At": 0, "To": 0 }, { "At": 0.5, "To": 1 }, { "At": 1, "To": 0 } ] }
#pragma once
#include "engine/base/random.h"
#include "engine/device/picture.h"
#include "engine/motion/curve.h"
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

    /// Begins a new pass when none is running; an effect that is paused goes on.
    void Play(bool withChildren = true);
    /// No new ones are born; those that fly live to their end.
    void Stop(bool withChildren = true);
    /// Everything stands still until the next Play.
    void Pause(bool withChildren = true);
    /// From the beginning, without those that fly.
    void Restart(bool withChildren = true);
    /// From its beginning until it is stopped, or its only pass is over and the last one has faded.
    bool IsPlaying() const { return _isPlaying && !_isPaused; }
    /// Seconds of one pass, until the last one has faded.
    float Length() const { return _duration + std::max(_life.X, _life.Y); }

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
        field("Trail", _isTrail);
    }

private:
    struct Particle {
        Vector2 Position, Movement;
        float Age, Life, Size, Turn, Spin;
        const ::Picture* Picture;
    };

    template <class Call>
    void ForEach(bool withChildren, Call call);
    void StayBehind();
    void Fly(float seconds);
    void Bear();
    float Between(Vector2 range) { return _random.Between(range.X, range.Y); }

    std::vector<PictureRef> _pictures;
    float _duration = 1;
    bool _isLooping = false;
    bool _playsAtOnce = true; // whenever its object becomes active
    float _perSecond = 0;
    std::vector<ParticleBurst> _bursts;
    Vector2 _life{1, 1};
    Vector2 _area;              // width and height of the box in which they are born
    Vector2 _direction{90, 90}; // degrees
    Vector2 _speed;
    Vector2 _gravity;
    float _drag = 0;      // share of the speed that is lost in a second
    Vector2 _size{1, 1};  // against the picture's own
    Vector2 _turn, _spin; // degrees, and degrees in a second
    Curve _sizeOverLife;  // times from 0 to 1
    CurveOf<::Color> _colorOverLife;
    bool _isAdditive = false;
    bool _isTrail = false; // those that fly stay where they are when the object moves

    bool _isPlaying = false;
    bool _isPaused = false;
    float _time = 0;   // of the pass
    float _unborn = 0; // part of the next particle
    std::vector<Particle> _flying;
    Affine _lastPlace; // of a trail's object
    Random _random{0}; // gets its seed when it is enabled
};

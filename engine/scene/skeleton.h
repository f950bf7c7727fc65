// Plays skeletal animations: whole pictures that move, turn, scale and change with their bones. Works in the world and
// on a canvas.
//
//     visitor.SetSkin("anna");
//     visitor.Play(0, "Idle", true);
//     visitor.Play(1, "Wave")->Completed.Subscribe(this, &Visitor::OnWaved);
//     visitor.Queue(1, "Nod", false, 0);
//
// There are three tracks; where they move the same bone, the higher one wins. The file's form stands in
// skeleton_data.h.
#pragma once
#include "engine/base/events.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/skeleton_data.h"

#include <memory>

/// One animation on a track, playing or waiting for its turn.
class SkeletonEntry : public Living {
public:
    const std::string& Name() const { return *_name; }
    float Length() const { return _animation->Length; }
    bool IsLooping() const { return _isLooping; }
    /// Whether another entry stands behind it on the track.
    bool HasNext() const { return _hasNext; }

    /// How fast it runs; at 0 it stands and never completes.
    float Speed = 1;
    /// Seconds before it begins once its turn has come.
    float Wait = 0;
    /// At the end of every pass, also when it loops.
    Event<SkeletonEntry&> Completed;

private:
    friend class Skeleton;
    const std::string* _name = nullptr;
    const SkeletonAnimation* _animation = nullptr;
    bool _isLooping = false;
    bool _hasNext = false;
    float _delay = 0; // of a queued one: 0 = after the end of the one in front, else counted from that one's beginning
    double _played = 0; // seconds of the animation since it began, over all passes
    int _passes = 0;
    bool _isCompleted = false;
};

class Skeleton : public Drawn {
public:
    static constexpr int Tracks = 3;

    /// In the place of whatever plays on the track. A missing animation: a warning, and nothing plays.
    Ref<SkeletonEntry> Play(int track, std::string_view animation, bool isLooping = false);
    /// Behind the last entry of the track. Delay 0: after its end; above 0: so long after its beginning.
    Ref<SkeletonEntry> Queue(int track, std::string_view animation, bool isLooping = false, float delay = 0);
    Ref<SkeletonEntry> Playing(int track) const;
    void ClearTracks();
    void ClearTrack(int track);
    /// How much the track counts against those below it, 0 to 1.
    void SetTrackWeight(int track, float weight) { _weights[track] = weight; }
    float TrackWeight(int track) const { return _weights[track]; }
    /// Bones and pictures as they are without any animation.
    void SetToSetupPose();
    /// Everything from the beginning: setup pose, authored skin and animation.
    void Restart();
    /// Moves all tracks on; 0 shows the first pose at once.
    void Step(float seconds);

    float LengthOf(std::string_view animation) const; // 0 when missing
    bool Has(std::string_view animation) const;
    /// False for a missing one; the old skin stays then.
    bool SetSkin(std::string_view skin);
    const std::string& Skin() const { return _skin; }
    bool HasSkin(std::string_view skin) const;

    float Speed() const { return _speed; }
    void SetSpeed(float speed) { _speed = speed; }
    /// Adds to the authored order number, never to an earlier sum.
    void SetOrderAbove(int order);

    const SkeletonDataRef& Data() const { return _data; }
    void SetData(SkeletonDataRef data);
    /// Where a bone is, in the object's own points.
    Affine BonePlace(std::string_view bone) const;

    /// Every entry's end, after its own event.
    Event<SkeletonEntry&> Completed;

    void OnCreated() override;
    void OnAnimate() override;
    void Draw(Painter& painter, const Affine& toWorld) override;
    Rect LocalBounds() const override;

    void Describe(auto& field) {
        Drawn::Describe(field);
        field("Data", _data, Required);
        field("Skin", _startSkin);
        field("Animation", _startAnimation);
        field("Loop", _isStartLooping);
        field("Speed", _speed);
        field("PixelsPerUnit", _pixelsPerUnit);
    }

private:
    struct BonePose {
        Vector2 Move;
        float Turn = 0;
        Vector2 Scale{1, 1};
    };
    struct SlotPose {
        const std::string* Show = nullptr;
        ::Color Color;
    };
    using Track = std::vector<std::unique_ptr<SkeletonEntry>>;

    struct ShownPicture {
        const std::string* Name = nullptr;
        PictureRef Picture;
    };

    std::unique_ptr<SkeletonEntry> MakeEntry(std::string_view animation, bool isLooping);
    void StepTrack(Track& track, float seconds);
    void NextEntry(Track& track);
    void BeginMix();
    void ApplyEntry(const SkeletonEntry& entry, float weight);
    void UpdatePose();
    void PlaceBones();
    const PictureRef& PictureOf(size_t slot);

    SkeletonDataRef _data;
    std::string _startSkin, _startAnimation;
    bool _isStartLooping = true;
    float _speed = 1;
    float _pixelsPerUnit = 108;

    std::string _skin;
    const SkinData* _skinData = nullptr;
    std::vector<ShownPicture> _shown; // what each slot shows right now
    std::array<Track, Tracks> _tracks;
    std::array<float, Tracks> _weights{1, 1, 1};
    std::vector<std::unique_ptr<SkeletonEntry>> _finished; // kept to the end of the step: a listener may hold them
    std::vector<BonePose> _bones, _mixFrom;
    std::vector<SlotPose> _slots;
    std::vector<Affine> _places;        // of the bones, in pixels
    std::vector<Vector2> _setupOrigins; // where they are when nothing moves
    float _mixLeft = 0;
    std::optional<int> _authoredOrder;
};

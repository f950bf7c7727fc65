// Plays skeletal animations: whole pictures that move, turn, scale and change with their bones. Works in the world and
// on a canvas.
//
//     visitor.SetSkin("anna");
//     visitor.Play(0, "Idle", true);
//     visitor.Play(1, "Wave")->Completed.Subscribe(this, &Visitor::OnWaved);
//     visitor.Queue(1, "Nod");
//
// There are three tracks; where they move the same bone, the higher one wins. Changes from one animation to another
// flow into each other. The file's form stands in skeleton_data.h.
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
    /// Whether another entry stands behind it on the track.
    bool HasNext() const { return _hasNext; }

    /// How fast it runs; at 0 it stands and never completes.
    float Speed = 1;
    /// Seconds before it begins once its turn has come. The figure stands still until then.
    float Wait = 0;
    /// At the end of every pass, also when it loops.
    Event<SkeletonEntry&> Completed;

private:
    friend class Skeleton;
    SkeletonDataRef _data;
    const std::string* _name = nullptr;
    const SkeletonAnimation* _animation = nullptr;
    bool _isLooping = false;
    bool _hasNext = false;
    float _delay = 0; // of a queued one: 0 = after the end of the one in front, else counted from that one's beginning
    double _played = 0; // seconds of the animation since it began, over all passes
    int _passes = 0;
    std::unique_ptr<SkeletonEntry> _former; // what is seen while this one waits
};

class Skeleton : public Drawn {
public:
    static constexpr int Tracks = 3;

    /// In the place of whatever plays on the track. A missing animation: a warning, and nothing plays.
    Ref<SkeletonEntry> Play(int track, std::string_view animation, bool isLooping = false);
    /// Behind the last entry of the track. Delay 0: after its end, or at the end of the pass of one that loops; above
    /// 0: so long after its beginning.
    Ref<SkeletonEntry> Queue(int track, std::string_view animation, bool isLooping = false, float delay = 0);
    Ref<SkeletonEntry> Playing(int track) const;
    void ClearTrack(int track);
    void ClearTracks();
    /// How much the track counts against those below it, 0 to 1.
    void SetTrackWeight(int track, float weight) { _weights.at(track) = weight; }
    /// Bones and pictures as they are without any animation, until the next step.
    void SetToSetupPose();
    /// Everything from the beginning: the skin and the animation that it starts with.
    void Restart();
    /// Moves all tracks on; 0 shows the first pose at once.
    void Step(float seconds);

    bool Has(std::string_view animation) const;
    float LengthOf(std::string_view animation) const; // 0 when missing

    /// Also the one that it starts with from now on. False for a missing one; the old skin stays then.
    bool SetSkin(std::string_view skin);
    /// Shown from the next Restart on.
    void SetStartSkin(std::string skin) { _startSkin = std::move(skin); }
    const std::string& Skin() const { return _skin; }

    float Speed() const { return _speed; }
    void SetSpeed(float speed) { _speed = speed; }
    /// Adds to the authored order number, never to an earlier sum.
    void SetOrderAbove(int order);

    const SkeletonDataRef& Data() const { return _data; }
    void SetData(SkeletonDataRef data);
    /// Leads from a bone's points to those of the object, for what hangs on the bone. An unknown one stands at the
    /// origin.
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
    }

private:
    using Track = std::vector<std::unique_ptr<SkeletonEntry>>; // the first one plays

    struct BonePose {
        Vector2 Move;
        float Turn = 0;
        Vector2 Scale{1, 1};

        BonePose operator+(const BonePose& other) const {
            return {Move + other.Move, Turn + other.Turn, Scale + other.Scale};
        }
        BonePose operator-(const BonePose& other) const {
            return {Move - other.Move, Turn - other.Turn, Scale - other.Scale};
        }
        BonePose operator*(float share) const { return {Move * share, Turn * share, Scale * share}; }
    };
    struct SlotPose {
        int PictureIndex;
        ::Color Color;
    };

    std::unique_ptr<SkeletonEntry> MakeEntry(std::string_view animation, bool isLooping) const;
    Ref<SkeletonEntry> Begin(Track& track, std::unique_ptr<SkeletonEntry> entry);
    void BeginNext(Track& track);
    void Retire(std::unique_ptr<SkeletonEntry> entry);
    void StepTrack(Track& track, float seconds);
    void Complete(SkeletonEntry& entry);

    void ResetPose();
    void UpdatePose(float seconds);
    void Apply(const SkeletonEntry& entry, float weight);
    void PlaceBones();
    Rect PictureArea(size_t slot, const Picture& picture) const;

    SkeletonDataRef _data;
    std::string _startSkin, _startAnimation;
    bool _isStartLooping = true;
    float _speed = 1;

    std::array<Track, Tracks> _tracks;
    std::array<float, Tracks> _weights{1, 1, 1};
    std::vector<std::unique_ptr<SkeletonEntry>> _retired;
    int _stepsRunning = 0; // a listener may call Step
    std::optional<int> _authoredOrder;

    std::string _skin;
    std::vector<PictureRef> _pictures;    // of the skin, in the order of the data
    std::vector<Vector2> _bonePositions;  // of the skin
    std::vector<Vector2> _setupPositions; // where they are when nothing moves, seen from the skeleton's origin

    // When an animation gives way to another one, the difference between the two poses fades away.
    std::vector<BonePose> _bones, _difference;
    bool _isChanged = false;
    float _mixLeft = 0;
    std::vector<SlotPose> _slots;
    std::vector<Affine> _places; // of the bones, in pixels
};

/*
 * Turns passing time into a pose and draws it. Step moves the tracks on and reports finished
 * passes; then UpdatePose starts from the setup pose, lays the tracks over it from the lowest up
 * and adds what is left of the fade, and PlaceBones works out the places that Draw, LocalBounds
 * and BonePlace read. Filled _bones are the sign that Restart has run with data. Since listeners
 * may play, clear or destroy in the middle of a step, ended entries stay in _retired until the
 * outermost Step is through with its tracks.
 */
#include "engine/scene/skeleton.h"

#include "engine/base/boundary.h"
#include "engine/base/frame_clock.h"
#include "engine/base/log.h"
#include "engine/device/painter.h"
#include "engine/scene/component_class.h"
#include "engine/scene/pixel_size.h"

#include <limits>

COMPONENT(Skeleton)

// ---- Data and skin

void Skeleton::OnCreated() {
    // Play may have come first and called Restart itself; a second one would throw away what it
    // started.
    if (_bones.empty()) Restart();
}

void Skeleton::SetData(SkeletonDataRef data) {
    _data = std::move(data);
    Restart();
}

// The order matters: SetSkin places nothing while _bones is empty, SetToSetupPose then fills them,
// and only after that may Play run, since it calls Restart whenever they are empty.
// Skeletons::Read refuses data without bones, so the two do not call each other endlessly.
void Skeleton::Restart() {
    ClearTracks();
    _skin.clear();
    _pictures.clear();
    _bonePositions.clear();
    _bones.clear();
    if (!_data) return;
    for (const BoneData& bone : _data->Bones) _bonePositions.push_back(bone.Position);
    if (!SetSkin(_startSkin)) {
        if (!_startSkin.empty()) Log::Warning("\"" + Object().Name() + "\" has no skin \"" + _startSkin + "\"");
        for (const std::string& name : _data->Pictures) _pictures.push_back(Pictures::Get(name));
    }
    SetToSetupPose();
    if (!_startAnimation.empty()) Play(0, _startAnimation, _isStartLooping);
    _isChanged = false; // there is no pose yet that could flow into the first one
    Step(0);
}

bool Skeleton::SetSkin(std::string_view skin) {
    const SkinData* found = _data ? _data->Skins.Find(std::string(skin)) : nullptr;
    if (!found) return false;
    _skin = _startSkin = skin;
    _pictures.clear();
    for (const std::string& name : _data->Pictures) _pictures.push_back(Pictures::Get(found->Folder + name));
    _bonePositions.clear();
    for (const BoneData& bone : _data->Bones) {
        const Vector2* own = found->Positions.Find(bone.Name);
        _bonePositions.push_back(own ? *own : bone.Position);
    }
    if (!_bones.empty()) PlaceBones();
    return true;
}

void Skeleton::SetOrderAbove(int order) {
    // With an authored order of 5, SetOrderAbove(2) gives 7 and SetOrderAbove(3) after it gives 8,
    // not 10, because the first call remembers the 5.
    if (!_authoredOrder) _authoredOrder = Rank().Order;
    SetOrder(*_authoredOrder + order);
}

// ---- Tracks

bool Skeleton::Has(std::string_view animation) const {
    return _data && _data->Animations.Contains(std::string(animation));
}

float Skeleton::LengthOf(std::string_view animation) const {
    const SkeletonAnimation* found = _data ? _data->Animations.Find(std::string(animation)) : nullptr;
    return found ? found->Length : 0;
}

std::unique_ptr<SkeletonEntry> Skeleton::MakeEntry(std::string_view animation, bool isLooping) const {
    // Goes through the pairs to reach the key as it lies in the map: the entry points to name and
    // animation, and its own reference to the data keeps both alive even after SetData.
    if (_data)
        for (const auto& [name, data] : _data->Animations)
            if (name == animation) {
                auto entry = std::make_unique<SkeletonEntry>();
                entry->_data = _data;
                entry->_name = &name;
                entry->_animation = &data;
                entry->_isLooping = isLooping;
                return entry;
            }
    Log::Warning("\"" + Object().Name() + "\" has no animation \"" + std::string(animation) + "\"");
    return nullptr;
}

Ref<SkeletonEntry> Skeleton::Play(int track, std::string_view animation, bool isLooping) {
    if (_bones.empty()) Restart(); // its object has not been active yet
    auto entry = MakeEntry(animation, isLooping);
    if (!entry) {
        ClearTrack(track);
        return {};
    }
    return Begin(_tracks.at(track), std::move(entry));
}

Ref<SkeletonEntry> Skeleton::Queue(int track, std::string_view animation, bool isLooping, float delay) {
    Track& entries = _tracks.at(track);
    // There is nothing to wait for, so it starts at once and the delay is dropped.
    if (entries.empty()) return Play(track, animation, isLooping);
    auto entry = MakeEntry(animation, isLooping);
    if (!entry) return {};
    entry->_delay = std::max(delay, 0.0f);
    entries.back()->_hasNext = true;
    return entries.emplace_back(std::move(entry)).get();
}

Ref<SkeletonEntry> Skeleton::Playing(int track) const {
    const Track& entries = _tracks.at(track);
    return entries.empty() ? nullptr : entries.front().get();
}

void Skeleton::ClearTrack(int track) {
    Track former = std::exchange(_tracks.at(track), {});
    // Clearing a track that was empty already must not start a fade.
    _isChanged = _isChanged || !former.empty();
    for (auto& entry : former) Retire(std::move(entry));
}

void Skeleton::ClearTracks() {
    for (int track = 0; track < Tracks; track++) ClearTrack(track);
}

// ---- Time

void Skeleton::OnAnimate() { Step(FrameClock::Step()); }

void Skeleton::Step(float seconds) {
    if (_bones.empty()) return;
    seconds *= _speed;
    _stepsRunning++;
    for (Track& track : _tracks)
        if (IsAlive()) StepTrack(track, seconds); // a listener may have ended it
    // Steps nest when a listener calls Step or Restart; an inner one must not free entries that
    // the outer one still works with.
    if (--_stepsRunning == 0) _retired.clear();
    if (IsAlive()) UpdatePose(seconds);
}

// An entry may end in its own event: its memory stays until all events have run.
void Skeleton::Retire(std::unique_ptr<SkeletonEntry> entry) {
    if (entry && _stepsRunning > 0) _retired.push_back(std::move(entry));
}

// While the new entry waits, the one that has played so far is still seen.
Ref<SkeletonEntry> Skeleton::Begin(Track& track, std::unique_ptr<SkeletonEntry> entry) {
    Track former = std::exchange(track, {});
    // The caller can set Wait only after Play has returned, so what was seen is kept in any case,
    // and StepTrack lets go of it once the waiting is over. If the replaced entry was itself still
    // waiting, its own former one was on view and is handed on instead.
    if (!former.empty()) {
        SkeletonEntry& playing = *former.front();
        entry->_former = std::move(playing.Wait > 0 && playing._former ? playing._former : former.front());
        Retire(std::move(playing._former));
    }
    for (auto& one : former) Retire(std::move(one));
    _isChanged = true;
    return track.emplace_back(std::move(entry)).get();
}

void Skeleton::BeginNext(Track& track) {
    // Needs two entries on the track. The old one is kept in case the new one waits; erase then
    // removes only the emptied pointer.
    track[1]->_former = std::move(track.front());
    track.erase(track.begin());
    _isChanged = true;
}

void Skeleton::Complete(SkeletonEntry& entry) {
    Guarded("the end of an animation", *this, [&] { entry.Completed(entry); });
    if (IsAlive()) Guarded("the end of an animation", *this, [&] { Completed(entry); });
}

// Passes through everything that happens within the time: ends of passes, and entries that take their turn.
void Skeleton::StepTrack(Track& track, float seconds) {
    constexpr double Never = std::numeric_limits<double>::infinity();
    while (!track.empty() && seconds > 0) {
        SkeletonEntry& entry = *track.front();
        if (entry.Wait > 0) {
            float waited = std::min(entry.Wait, seconds);
            entry.Wait -= waited;
            seconds -= waited;
            continue;
        }
        Retire(std::move(entry._former));
        if (entry.Speed <= 0) return;

        double length = entry.Length();
        // Without looping, an entry is over after its first pass, and so is a looping one without
        // length. It stays on the track and its time runs on, so a delay longer than the animation
        // can still be reached.
        bool isOver = entry._passes > 0 && (!entry._isLooping || length <= 0);
        double endOfPass = isOver ? Never : length * (entry._passes + 1);
        double change = Never;
        if (track.size() > 1) {
            double delay = track[1]->_delay;
            // A delay that has already gone by means now. Delay 0 behind an entry that is still
            // running is dealt with after Complete, further down.
            if (delay > 0)
                change = std::max(delay, entry._played);
            else if (isOver)
                change = entry._played;
        }
        // Length 2, _played 1.5, Speed 2 and a step of 0.5 give a target of 3.5 - 1 = 2.5: the
        // pass ends at 2, and the 0.5 beyond it, divided by Speed, leaves 0.25 seconds for the
        // next round.
        double target = entry._played + static_cast<double>(seconds) * entry.Speed;
        if (target < std::min(endOfPass, change)) {
            entry._played = target;
            return;
        }
        // If both fall on the same moment, the pass ends first, so its listeners hear of it before
        // the next entry takes over.
        if (change < endOfPass) {
            seconds = static_cast<float>((target - change) / entry.Speed);
            BeginNext(track);
            continue;
        }
        entry._played = endOfPass;
        entry._passes++;
        // One without length takes the whole step: a listener that plays it again and again would never come back.
        seconds = length > 0 ? static_cast<float>((target - endOfPass) / entry.Speed) : 0;
        Complete(entry);
        if (!IsAlive()) return;
        // A listener may have put something else on the track, which then gets the rest of the
        // time. Comparing addresses works because the ended entry's memory is still held.
        bool isStillPlaying = !track.empty() && track.front().get() == &entry;
        if (isStillPlaying && track.size() > 1 && track[1]->_delay <= 0) BeginNext(track);
    }
}

// ---- Pose

void Skeleton::ResetPose() {
    _bones.assign(_data->Bones.size(), {});
    _slots.clear();
    for (const SlotData& slot : _data->Slots) _slots.push_back({slot.PictureIndex, slot.Color});
}

void Skeleton::SetToSetupPose() {
    if (!_data) return;
    ResetPose();
    _mixLeft = 0;
    PlaceBones();
}

void Skeleton::UpdatePose(float seconds) {
    // _bones still holds the last pose as it was shown, fade included, so it must be saved before
    // ResetPose.
    if (_isChanged) _difference = _bones;
    ResetPose();
    for (int track = 0; track < Tracks; track++) {
        if (_tracks[track].empty()) continue;
        const SkeletonEntry* entry = _tracks[track].front().get();
        if (entry->Wait > 0) entry = entry->_former.get();
        if (entry) Apply(*entry, _weights[track]);
    }

    _mixLeft = std::max(_mixLeft - seconds, 0.0f);
    if (std::exchange(_isChanged, false)) {
        // Old minus new, so that the full share gives back the old pose. A Turn of 30 before and a
        // steady 10 now differ by 20: 30 is shown at first, 20 halfway, 10 at the end. Pictures
        // and colours change without a fade.
        for (size_t i = 0; i < _bones.size(); i++) _difference[i] = _difference[i] - _bones[i];
        _mixLeft = _data->MixTime;
    }
    if (_mixLeft > 0) {
        float share = Eased(Ease::InOutSine, _mixLeft / _data->MixTime);
        for (size_t i = 0; i < _bones.size(); i++) _bones[i] = _bones[i] + _difference[i] * share;
    }
    PlaceBones();
}

// Blends over what the lower tracks have left: a Turn of 10 from below and 30 here give 15 at
// weight 0.25. For a looping entry the finished passes are taken off: length 2 and _played 5 after
// 2 passes mean time 1.
void Skeleton::Apply(const SkeletonEntry& entry, float weight) {
    const SkeletonAnimation& animation = *entry._animation;
    // At the end of its last pass an animation shows its end, not its beginning.
    auto time = static_cast<float>(entry._played - (entry._isLooping ? animation.Length * entry._passes : 0.0));
    for (const auto& [name, movement] : animation.Bones) {
        BonePose& bone = _bones[movement.BoneIndex];
        if (!movement.Move.empty()) bone.Move = Lerp(bone.Move, ValueAt(movement.Move, time), weight);
        if (!movement.Turn.empty()) bone.Turn = Lerp(bone.Turn, ValueAt(movement.Turn, time), weight);
        if (!movement.Scale.empty()) bone.Scale = Lerp(bone.Scale, ValueAt(movement.Scale, time), weight);
    }
    for (const auto& [name, change] : animation.Slots) {
        SlotPose& slot = _slots[change.SlotIndex];
        if (!change.Colors.empty()) slot.Color = Lerp(slot.Color, ValueAt(change.Colors, time), weight);
        // Pictures cannot be mixed, so the weight decides for or against. The last key whose time
        // has come wins, which needs the keys in order of time.
        if (weight > 0.5f)
            for (size_t i = 0; i < change.Show.size() && change.Show[i].At <= time; i++)
                slot.PictureIndex = change.PictureIndexes[i];
    }
}

void Skeleton::PlaceBones() {
    _places.resize(_bones.size());
    _setupPositions.resize(_bones.size());
    // One round is enough because parents stand before their children; Connections sees to that
    // when the data is read.
    for (size_t i = 0; i < _bones.size(); i++) {
        const BoneData& bone = _data->Bones[i];
        const BonePose& pose = _bones[i];
        _places[i] = Affine::Of(_bonePositions[i] + pose.Move, bone.Rotation + pose.Turn, bone.Scale * pose.Scale);
        _setupPositions[i] = _bonePositions[i];
        if (bone.ParentIndex >= 0) {
            _places[i] = _places[bone.ParentIndex] * _places[i];
            _setupPositions[i] += _setupPositions[bone.ParentIndex];
        }
    }
    LookChanged();
}

Affine Skeleton::BonePlace(std::string_view bone) const {
    float pixel = PixelSize(Object());
    for (size_t i = 0; i < _places.size(); i++)
        if (_data->Bones[i].Name == bone) return Affine{pixel, 0, 0, pixel, 0, 0} * _places[i];
    return {};
}

// ---- Look

// In the points of the bone, in pixels.
Rect Skeleton::PictureArea(size_t slot, const Picture& picture) const {
    // With a pivot, that point of the picture lies on the bone. Without one, the canvas decides: a
    // width of 200 and a bone set up at (30, 50) give the corner (-130, -50), which is (-100, 0)
    // from the skeleton's origin while the bone rests unturned and unscaled.
    const SlotData& data = _data->Slots[slot];
    Vector2 corner = data.Pivot ? -*data.Pivot : Vector2{-_data->Canvas.X / 2, 0} - _setupPositions[data.BoneIndex];
    return Rect::OfSize(corner, picture.Size);
}

Rect Skeleton::LocalBounds() const {
    Rect bounds{};
    for (size_t i = 0; i < _slots.size(); i++)
        if (const Picture* picture = _slots[i].PictureIndex < 0 ? nullptr : _pictures[_slots[i].PictureIndex].get()) {
            // The first area replaces the empty rectangle instead of joining it, or the origin
            // would count as part of the bounds.
            Rect area = _places[_data->Slots[i].BoneIndex].Around(PictureArea(i, *picture));
            bounds = bounds.IsEmpty() ? area : bounds.Including(area);
        }
    float pixel = PixelSize(Object());
    return {bounds.Min * pixel, bounds.Max * pixel};
}

void Skeleton::Draw(Painter& painter, const Affine& toWorld) {
    float pixel = PixelSize(Object());
    Affine fromPixels = toWorld * Affine{pixel, 0, 0, pixel, 0, 0};
    // Slots are painted in the order of the data. An index below 0 stands for a slot that shows
    // nothing.
    for (size_t i = 0; i < _slots.size(); i++) {
        const Picture* picture = _slots[i].PictureIndex < 0 ? nullptr : _pictures[_slots[i].PictureIndex].get();
        if (!picture || _slots[i].Color.A <= 0) continue;
        painter.DrawPicture(*picture, fromPixels * _places[_data->Slots[i].BoneIndex], PictureArea(i, *picture),
                            _slots[i].Color * Color());
    }
}

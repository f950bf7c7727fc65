#include "engine/scene/skeleton.h"

#include "engine/base/frame_clock.h"
#include "engine/base/log.h"
#include "engine/device/painter.h"
#include "engine/scene/component_class.h"

#include <limits>

COMPONENT(Skeleton)

namespace {

const std::string* Shown(const std::vector<AnimationKey<std::string>>& keys, float time) {
    const std::string* shown = &keys.front().To;
    for (const auto& key : keys)
        if (key.At <= time) shown = &key.To;
    return shown;
}

} // namespace

// ---- Data and skin
// ---------------------------------------------------------------------------------------------------

void Skeleton::OnCreated() {
    if (_bones.empty()) Restart();
}

void Skeleton::SetData(SkeletonDataRef data) {
    _data = std::move(data);
    Restart();
}

void Skeleton::Restart() {
    ClearTracks();
    _skinData = nullptr;
    _skin.clear();
    _shown.clear();
    _bones.clear();
    if (!_data) return;
    if (!_startSkin.empty()) SetSkin(_startSkin);
    SetToSetupPose();
    if (!_startAnimation.empty()) Play(0, _startAnimation, _isStartLooping);
    _mixLeft = 0;
    Step(0);
}

bool Skeleton::HasSkin(std::string_view skin) const { return _data && _data->Skins.Contains(std::string(skin)); }

bool Skeleton::SetSkin(std::string_view skin) {
    const SkinData* found = _data ? _data->Skins.Find(std::string(skin)) : nullptr;
    if (!found) return false;
    _skin = skin;
    _skinData = found;
    _shown.clear(); // the pictures come from another folder now
    UpdatePose();
    return true;
}

const PictureRef& Skeleton::PictureOf(size_t slot) {
    _shown.resize(_slots.size());
    ShownPicture& shown = _shown[slot];
    const std::string* name = _slots[slot].Show;
    if (shown.Name != name) {
        shown.Name = name;
        shown.Picture = name->empty() ? nullptr : Pictures::Get((_skinData ? _skinData->Folder : "") + *name);
    }
    return shown.Picture;
}

void Skeleton::SetOrderAbove(int order) {
    if (!_authoredOrder) _authoredOrder = Rank().Order;
    SetOrder(*_authoredOrder + order);
}

// ---- Tracks
// ----------------------------------------------------------------------------------------------------------

bool Skeleton::Has(std::string_view animation) const {
    return _data && _data->Animations.Contains(std::string(animation));
}

float Skeleton::LengthOf(std::string_view animation) const {
    const SkeletonAnimation* found = _data ? _data->Animations.Find(std::string(animation)) : nullptr;
    return found ? found->Length : 0;
}

std::unique_ptr<SkeletonEntry> Skeleton::MakeEntry(std::string_view animation, bool isLooping) {
    if (_data)
        for (const auto& [name, data] : _data->Animations)
            if (name == animation) {
                auto entry = std::make_unique<SkeletonEntry>();
                entry->_name = &name;
                entry->_animation = &data;
                entry->_isLooping = isLooping;
                return entry;
            }
    Log::Warning("\"" + Object().Name() + "\" has no animation \"" + std::string(animation) + "\"");
    return nullptr;
}

Ref<SkeletonEntry> Skeleton::Play(int track, std::string_view animation, bool isLooping) {
    auto entry = MakeEntry(animation, isLooping);
    ClearTrack(track);
    if (!entry) return {};
    BeginMix();
    return _tracks[track].emplace_back(std::move(entry)).get();
}

Ref<SkeletonEntry> Skeleton::Queue(int track, std::string_view animation, bool isLooping, float delay) {
    if (_tracks[track].empty()) return Play(track, animation, isLooping);
    auto entry = MakeEntry(animation, isLooping);
    if (!entry) return {};
    entry->_delay = std::max(delay, 0.0f);
    _tracks[track].back()->_hasNext = true;
    return _tracks[track].emplace_back(std::move(entry)).get();
}

Ref<SkeletonEntry> Skeleton::Playing(int track) const {
    return _tracks[track].empty() ? nullptr : _tracks[track].front().get();
}

void Skeleton::ClearTrack(int track) {
    for (auto& entry : _tracks[track]) _finished.push_back(std::move(entry));
    _tracks[track].clear();
}

void Skeleton::ClearTracks() {
    for (int track = 0; track < Tracks; track++) ClearTrack(track);
}

void Skeleton::OnAnimate() { Step(FrameClock::Step()); }

void Skeleton::Step(float seconds) {
    if (!_data) return;
    _finished.clear();
    _mixLeft = std::max(_mixLeft - seconds, 0.0f);
    for (Track& track : _tracks) {
        StepTrack(track, seconds * _speed);
        if (!IsAlive()) return; // a listener may have ended it
    }
    UpdatePose();
}

void Skeleton::NextEntry(Track& track) {
    BeginMix();
    _finished.push_back(std::move(track.front()));
    track.erase(track.begin());
}

// Passes through everything that happens within the time: ends of passes, and entries that take their turn.
void Skeleton::StepTrack(Track& track, float seconds) {
    while (!track.empty() && seconds > 0) {
        SkeletonEntry& entry = *track.front();
        if (entry.Wait > 0) {
            float waited = std::min(entry.Wait, seconds);
            entry.Wait -= waited;
            seconds -= waited;
            continue;
        }
        if (entry.Speed <= 0) return;
        SkeletonEntry* next = track.size() > 1 ? track[1].get() : nullptr;
        float length = entry.Length();
        bool isOver = !entry._isLooping && entry._isCompleted;
        if (isOver && next && next->_delay <= 0) {
            NextEntry(track);
            continue;
        }

        constexpr double Never = std::numeric_limits<double>::infinity();
        double target = entry._played + seconds * entry.Speed;
        double endOfPass = isOver || (entry._isLooping && length <= 0) ? Never : length * (entry._passes + 1.0);
        double change = next && next->_delay > 0 ? std::max<double>(next->_delay, entry._played) : Never;
        if (target < std::min(endOfPass, change)) {
            entry._played = target;
            return;
        }
        if (change < endOfPass) {
            seconds = static_cast<float>(target - change) / entry.Speed;
            NextEntry(track);
            continue;
        }
        entry._played = endOfPass;
        entry._passes++;
        entry._isCompleted = true;
        seconds = static_cast<float>(target - endOfPass) / entry.Speed;
        Ref<SkeletonEntry> ended = &entry;
        entry.Completed(entry);
        if (ended && IsAlive()) Completed(entry);
        if (!IsAlive()) return;
        bool isStillPlaying = !track.empty() && track.front().get() == &entry;
        if (isStillPlaying && track.size() > 1 && track[1]->_delay <= 0) NextEntry(track);
    }
}

// ---- Pose
// ------------------------------------------------------------------------------------------------------------

void Skeleton::BeginMix() {
    if (_bones.empty() || _data->MixTime <= 0) return;
    _mixFrom = _bones;
    _mixLeft = _data->MixTime;
}

void Skeleton::SetToSetupPose() {
    if (!_data) return;
    _mixLeft = 0;
    _bones.assign(_data->Bones.size(), {});
    _slots.resize(_data->Slots.size());
    for (size_t i = 0; i < _slots.size(); i++) _slots[i] = {&_data->Slots[i].Show, _data->Slots[i].Color};
    PlaceBones();
}

void Skeleton::ApplyEntry(const SkeletonEntry& entry, float weight) {
    const SkeletonAnimation& animation = *entry._animation;
    auto time = static_cast<float>(entry._played - (entry._isLooping ? animation.Length * entry._passes : 0));
    for (const auto& [name, movement] : animation.Bones) {
        BonePose& bone = _bones[_data->BoneIndex(name)];
        if (!movement.Move.empty()) bone.Move = Lerp(bone.Move, ValueAt(movement.Move, time), weight);
        if (!movement.Turn.empty()) bone.Turn = Lerp(bone.Turn, ValueAt(movement.Turn, time), weight);
        if (!movement.Scale.empty()) bone.Scale = Lerp(bone.Scale, ValueAt(movement.Scale, time), weight);
    }
    for (const auto& [name, change] : animation.Slots) {
        SlotPose& slot = _slots[_data->SlotIndex(name)];
        if (!change.Show.empty() && weight > 0.5f) slot.Show = Shown(change.Show, time);
        if (!change.Colors.empty()) slot.Color = Lerp(slot.Color, ValueAt(change.Colors, time), weight);
    }
}

void Skeleton::UpdatePose() {
    if (_bones.empty()) return;
    std::fill(_bones.begin(), _bones.end(), BonePose());
    for (size_t i = 0; i < _slots.size(); i++) _slots[i] = {&_data->Slots[i].Show, _data->Slots[i].Color};
    for (int track = 0; track < Tracks; track++)
        if (!_tracks[track].empty() && _tracks[track].front()->Wait <= 0)
            ApplyEntry(*_tracks[track].front(), _weights[track]);
    if (_mixLeft > 0) {
        float share = Eased(Ease::InOutSine, 1 - _mixLeft / _data->MixTime);
        for (size_t i = 0; i < _bones.size(); i++) {
            _bones[i].Move = Lerp(_mixFrom[i].Move, _bones[i].Move, share);
            _bones[i].Turn = Lerp(_mixFrom[i].Turn, _bones[i].Turn, share);
            _bones[i].Scale = Lerp(_mixFrom[i].Scale, _bones[i].Scale, share);
        }
    }
    PlaceBones();
    for (size_t i = 0; i < _slots.size(); i++) PictureOf(i); // asked for before they must be drawn
}

void Skeleton::PlaceBones() {
    _places.resize(_bones.size());
    _setupOrigins.resize(_bones.size());
    for (size_t i = 0; i < _bones.size(); i++) {
        const BoneData& bone = _data->Bones[i];
        const Vector2* ownPosition = _skinData ? _skinData->Positions.Find(bone.Name) : nullptr;
        Vector2 position = ownPosition ? *ownPosition : bone.Position;
        _places[i] =
            Affine::Of(position + _bones[i].Move, bone.Rotation + _bones[i].Turn, bone.Scale * _bones[i].Scale);
        _setupOrigins[i] = position;
        if (int parent = bone.Parent.empty() ? -1 : _data->BoneIndex(bone.Parent); parent >= 0) {
            _places[i] = _places[parent] * _places[i];
            _setupOrigins[i] += _setupOrigins[parent];
        }
    }
    LookChanged();
}

Affine Skeleton::BonePlace(std::string_view bone) const {
    int index = _data ? _data->BoneIndex(bone) : -1;
    if (index < 0 || _places.empty()) return {};
    return Affine{1 / _pixelsPerUnit, 0, 0, 1 / _pixelsPerUnit, 0, 0} * _places[index];
}

Rect Skeleton::LocalBounds() const {
    if (!_data) return {};
    Vector2 size = _data->Canvas / _pixelsPerUnit;
    return Rect::OfSize({-size.X / 2, 0}, size);
}

void Skeleton::Draw(Painter& painter, const Affine& toWorld) {
    if (_bones.empty()) return;
    Affine fromPixels = toWorld * Affine{1 / _pixelsPerUnit, 0, 0, 1 / _pixelsPerUnit, 0, 0};
    for (size_t i = 0; i < _slots.size(); i++) {
        const PictureRef& picture = PictureOf(i);
        if (!picture || _slots[i].Color.A <= 0) continue;
        const SlotData& slot = _data->Slots[i];
        int bone = _data->BoneIndex(slot.Bone);
        Vector2 corner = slot.Pivot ? -*slot.Pivot : Vector2{-_data->Canvas.X / 2, 0} - _setupOrigins[bone];
        painter.DrawPicture(*picture, fromPixels * _places[bone], Rect::OfSize(corner, picture->Size),
                            _slots[i].Color * Color());
    }
}

#include "game/city/buildings/customize_group.h"

#include "engine/scene/object_motion.h"
#include "engine/scene/sprite.h"
#include "game/city/buildings/interactable_tiles.h"
#include "game/ui/widgets/shine_effect.h"

#include <algorithm>

// ---- One building

CustomizeStateGroupFacade::CustomizeStateGroupFacade(std::string groupName, SceneObject& object)
    : _groupName(std::move(groupName)), _object(&object) {}
CustomizeStateGroupFacade::~CustomizeStateGroupFacade() = default;

void CustomizeStateGroupFacade::AddTile(SceneObject& tile, const TileStateModel& model,
                                        IShineAnimationFactory& shineAnimations) {
    auto* sprite = tile.Find<Sprite>();
    _tiles.push_back({&tile,
                      model.AppearAnimations,
                      model.ChangeStateAnimations,
                      sprite ? shineAnimations.CreateAnimation(*sprite) : nullptr,
                      {},
                      tile.Position().XY()});
}

SceneObject* CustomizeStateGroupFacade::TryGetTapTile(Vector2 point) const {
    auto tile = std::ranges::find_if(
        _tiles, [&](const CustomizeTileView& one) { return one.Transform && IsDrawnAt(*one.Transform, point); });
    return tile == _tiles.end() ? nullptr : tile->Transform.Get();
}

void CustomizeStateGroupFacade::RunCustomizeAnimation() {
    constexpr float Up = 0.3f, Height = 0.2f, JumpTime = 0.2f, FallTime = 0.1f;
    for (CustomizeTileView& tile : _tiles) {
        tile.Jump.Kill();
        if (!tile.Transform) continue;
        tile.Transform->SetPosition(tile.Place);
        tile.Jump = Sequence(tile.Transform.Get())
                        .Append(JumpTo(tile.Transform, tile.Place + Vector2{0, Up}, Height, 1, JumpTime))
                        .Append(MoveTo(tile.Transform, tile.Place, FallTime).Easing(Ease::InQuad));
    }
}

void CustomizeStateGroupFacade::StartShine() {
    for (const CustomizeTileView& tile : _tiles)
        if (tile.ShineAnimation) tile.ShineAnimation->StartShine(Tween::Endless);
}

void CustomizeStateGroupFacade::StopShine() {
    for (const CustomizeTileView& tile : _tiles)
        if (tile.ShineAnimation) tile.ShineAnimation->StopShine();
}

// ---- All of them

CustomizeStateGroupFacade& CustomizeGroupProvider::AddGroup(std::unique_ptr<CustomizeStateGroupFacade> group) {
    return *_groups.emplace_back(std::move(group));
}

CustomizeStateGroupFacade* CustomizeGroupProvider::Find(const std::string& name) const {
    auto group = std::ranges::find(_groups, name, [](const auto& one) -> const auto& { return one->GroupName(); });
    return group == _groups.end() ? nullptr : group->get();
}

std::vector<CustomizeStateGroupFacade*> CustomizeGroupProvider::GetCustomisable() const {
    std::vector<CustomizeStateGroupFacade*> found;
    for (const auto& group : _groups)
        if (group->CanCustomize) found.push_back(group.get());
    return found;
}

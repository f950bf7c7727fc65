// The button that stands on the map beside the next restaurant whose files can be fetched.
#pragma once
#include "engine/base/events.h"
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/content/download/kitchen_metadata.h"

class INextDownloadedKitchenProvider;

class DownloadBundleButtonView final : public Component {
public:
    DownloadBundleButtonView& SetRestIcon(const PictureRef& sprite);
    /// It stays there when the camera moves.
    DownloadBundleButtonView& SetWorldPosition(Vector2 position);
    Event<>& Clicked() { return _button->Clicked; }

    void OnFieldsRead() override;
    void OnCreated() override;
    void OnLateFrame() override;
    void Describe(auto& field) {
        field("Button", _button);
        field("Icon", _restIcon, Required);
    }

private:
    void OnClick();

    Ref<Button> _button; // on its own object, unless another one is named
    Ref<Image> _restIcon;
    std::optional<Vector2> _worldPosition;
    Tween _clickAnimationSequence;
};

class DownloadBundlesButtonContainer final : public Component {
public:
    void Initialize(IKitchenMetadataProvider& kitchenMetadataProvider,
                    INextDownloadedKitchenProvider& nextDownloadedKitchenProvider);
    Event<KitchenNameType> OnDownloadBundlesButtonClick;

    void UpdateDownloadButtonState();
    void Block();
    void Unblock() { UpdateDownloadButtonState(); }
    void Describe(auto& field) { field("Button", _downloadBundleButtonView, Required); }

private:
    void OnClick();

    Ref<DownloadBundleButtonView> _downloadBundleButtonView;
    IKitchenMetadataProvider* _kitchenMetadataProvider = nullptr;
    INextDownloadedKitchenProvider* _nextDownloadedKitchenProvider = nullptr;
    std::optional<KitchenMetadataModel> _currentKitchenMetadataModel;
};

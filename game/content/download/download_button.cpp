#include "game/content/download/download_button.h"

#include "engine/scene/camera.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/scene.h"
#include "game/content/download/kitchen_resources_state.h"

COMPONENT(DownloadBundleButtonView)
COMPONENT(DownloadBundlesButtonContainer)

// ---- The button

void DownloadBundleButtonView::OnFieldsRead() {
    if (!_button) _button = Object().Find<Button>();
}

void DownloadBundleButtonView::OnCreated() { _button->Clicked.Subscribe(this, &DownloadBundleButtonView::OnClick); }

void DownloadBundleButtonView::OnClick() {
    _clickAnimationSequence.Kill();
    _clickAnimationSequence =
        Sequence(this).Append(ScaleTo(this, 0.9f, 0.1f)).Append(ScaleTo(this, 1, 0.1f)).Then([this] {
            Object().SetActive(false);
        });
}

DownloadBundleButtonView& DownloadBundleButtonView::SetRestIcon(const PictureRef& sprite) {
    _clickAnimationSequence.Kill();
    _restIcon->SetPicture(sprite);
    _restIcon->SetColor(Color().WithAlpha(sprite ? 1 : 0));
    return *this;
}

DownloadBundleButtonView& DownloadBundleButtonView::SetWorldPosition(Vector2 position) {
    _clickAnimationSequence.Kill();
    Object().SetLocalScale(1);
    _worldPosition = position;
    OnLateFrame();
    return *this;
}

void DownloadBundleButtonView::OnLateFrame() {
    const Camera* camera = Scene().MainCamera();
    if (_worldPosition && camera) Object().SetPosition(camera->ToScreen() * *_worldPosition);
}

// ---- Which restaurant is next

void DownloadBundlesButtonContainer::Initialize(IKitchenMetadataProvider& kitchenMetadataProvider,
                                                INextDownloadedKitchenProvider& nextDownloadedKitchenProvider) {
    _kitchenMetadataProvider = &kitchenMetadataProvider;
    _nextDownloadedKitchenProvider = &nextDownloadedKitchenProvider;
    UpdateDownloadButtonState();
    _downloadBundleButtonView->Clicked().Subscribe(this, &DownloadBundlesButtonContainer::OnClick);
}

void DownloadBundlesButtonContainer::Block() { _downloadBundleButtonView->Object().SetActive(false); }

void DownloadBundlesButtonContainer::UpdateDownloadButtonState() {
    KitchenNameType next = _nextDownloadedKitchenProvider->GetNextKitchen();
    _currentKitchenMetadataModel.reset();
    if (next != KitchenNameType::None) {
        KitchenMetadataModel metadata = _kitchenMetadataProvider->GetKitchenMetadataModel(next);
        if (metadata.ShowMapDownloadButton) {
            _downloadBundleButtonView->SetRestIcon(metadata.Icon).SetWorldPosition(metadata.Position);
            _currentKitchenMetadataModel = std::move(metadata);
        }
    }
    _downloadBundleButtonView->Object().SetActive(_currentKitchenMetadataModel.has_value());
}

void DownloadBundlesButtonContainer::OnClick() {
    if (_currentKitchenMetadataModel && _currentKitchenMetadataModel->Kitchen != KitchenNameType::None)
        OnDownloadBundlesButtonClick(_currentKitchenMetadataModel->Kitchen);
}

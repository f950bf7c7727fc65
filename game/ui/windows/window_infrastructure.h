// What every window gets from its scene. What a single window needs besides, it lists in a record, which is filled when
// the window opens (window_controller.h):
//
//     struct MessageWindowInfrastructure {
//         IMascotFactory& MascotFactory;
//     };
#pragma once
#include "engine/inject/construction.h"

class IFormattedTimeProvider;
class IInputBlocker;
class ILocalizationProvider;
class IPrefabFactory;
class ISoundProvider;
class ITopPanelController;
class ITweenAnimationsWrapper;

/// What every view needs, whatever it shows.
class ICommonViewProviders {
public:
    virtual ~ICommonViewProviders() = default;
    virtual ILocalizationProvider& LocalizationProvider() const = 0;
    virtual ISoundProvider& SoundProvider() const = 0;
    virtual IFormattedTimeProvider& FormattedTimeProvider() const = 0;
    virtual IInputBlocker& InputBlocker() const = 0;
};

class CommonViewProviders final : public ICommonViewProviders {
public:
    CommonViewProviders(ILocalizationProvider& localizationProvider, ISoundProvider& soundProvider,
                        IFormattedTimeProvider& formattedTimeProvider, IInputBlocker& inputBlocker)
        : _localizationProvider(localizationProvider),
          _soundProvider(soundProvider),
          _formattedTimeProvider(formattedTimeProvider),
          _inputBlocker(inputBlocker) {}
    ILocalizationProvider& LocalizationProvider() const override { return _localizationProvider; }
    ISoundProvider& SoundProvider() const override { return _soundProvider; }
    IFormattedTimeProvider& FormattedTimeProvider() const override { return _formattedTimeProvider; }
    IInputBlocker& InputBlocker() const override { return _inputBlocker; }

private:
    ILocalizationProvider& _localizationProvider;
    ISoundProvider& _soundProvider;
    IFormattedTimeProvider& _formattedTimeProvider;
    IInputBlocker& _inputBlocker;
};

class IWindowInfrastructure {
public:
    virtual ~IWindowInfrastructure() = default;
    virtual IPrefabFactory& PrefabFactory() = 0;
    virtual ITopPanelController& TopPanelController() = 0;
    virtual ITweenAnimationsWrapper& TweenAnimationsWrapper() = 0;
    virtual ICommonViewProviders& CommonViewProviders() = 0;
    /// Of the scene, for the records.
    virtual Collaborators& Services() = 0;
};

class CommonWindowInfrastructure : public IWindowInfrastructure {
public:
    CommonWindowInfrastructure(IPrefabFactory& prefabFactory, ITopPanelController& topPanelController,
                               ITweenAnimationsWrapper& tweenAnimationsWrapper,
                               ICommonViewProviders& commonViewProviders, Collaborators& services)
        : _prefabFactory(prefabFactory),
          _topPanelController(topPanelController),
          _tweenAnimationsWrapper(tweenAnimationsWrapper),
          _commonViewProviders(commonViewProviders),
          _services(services) {}
    IPrefabFactory& PrefabFactory() override { return _prefabFactory; }
    ITopPanelController& TopPanelController() override { return _topPanelController; }
    ITweenAnimationsWrapper& TweenAnimationsWrapper() override { return _tweenAnimationsWrapper; }
    ICommonViewProviders& CommonViewProviders() override { return _commonViewProviders; }
    Collaborators& Services() override { return _services; }

private:
    IPrefabFactory& _prefabFactory;
    ITopPanelController& _topPanelController;
    ITweenAnimationsWrapper& _tweenAnimationsWrapper;
    ICommonViewProviders& _commonViewProviders;
    Collaborators& _services;
};

/// The same for lessons, which also stop the player's fingers.
class WindowInfrastructure : public CommonWindowInfrastructure {
public:
    WindowInfrastructure(IPrefabFactory& prefabFactory, ITopPanelController& topPanelController,
                         ITweenAnimationsWrapper& tweenAnimationsWrapper, IInputBlocker& inputBlocker,
                         ICommonViewProviders& commonViewProviders, Collaborators& services)
        : CommonWindowInfrastructure(prefabFactory, topPanelController, tweenAnimationsWrapper, commonViewProviders,
                                     services),
          _inputBlocker(inputBlocker) {}
    IInputBlocker& InputBlocker() const { return _inputBlocker; }

private:
    IInputBlocker& _inputBlocker;
};

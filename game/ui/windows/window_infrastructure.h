// The services that windows get. Each scene has one object with all that its windows need; a window asks it for the
// interface that lists what this window uses:
//
//     class IMessageWindowInfrastructure : public virtual IWindowInfrastructure {
//     public:
//         virtual IMascotFactory& MascotFactory() = 0;
//     };
#pragma once
#include "engine/base/type_names.h"

#include <stdexcept>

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
};

/// The base of what each scene offers.
class CommonWindowInfrastructure : public virtual IWindowInfrastructure {
public:
    CommonWindowInfrastructure(IPrefabFactory& prefabFactory, ITopPanelController& topPanelController,
                               ITweenAnimationsWrapper& tweenAnimationsWrapper,
                               ICommonViewProviders& commonViewProviders)
        : _prefabFactory(prefabFactory),
          _topPanelController(topPanelController),
          _tweenAnimationsWrapper(tweenAnimationsWrapper),
          _commonViewProviders(commonViewProviders) {}
    IPrefabFactory& PrefabFactory() override { return _prefabFactory; }
    ITopPanelController& TopPanelController() override { return _topPanelController; }
    ITweenAnimationsWrapper& TweenAnimationsWrapper() override { return _tweenAnimationsWrapper; }
    ICommonViewProviders& CommonViewProviders() override { return _commonViewProviders; }

private:
    IPrefabFactory& _prefabFactory;
    ITopPanelController& _topPanelController;
    ITweenAnimationsWrapper& _tweenAnimationsWrapper;
    ICommonViewProviders& _commonViewProviders;
};

/// The same for lessons, which also stop the player's fingers.
class WindowInfrastructure : public CommonWindowInfrastructure {
public:
    WindowInfrastructure(IPrefabFactory& prefabFactory, ITopPanelController& topPanelController,
                         ITweenAnimationsWrapper& tweenAnimationsWrapper, IInputBlocker& inputBlocker,
                         ICommonViewProviders& commonViewProviders)
        : CommonWindowInfrastructure(prefabFactory, topPanelController, tweenAnimationsWrapper, commonViewProviders),
          _inputBlocker(inputBlocker) {}
    IInputBlocker& InputBlocker() const { return _inputBlocker; }

private:
    IInputBlocker& _inputBlocker;
};

/// The part of a scene's infrastructure that a window uses. A scene that does not offer it cannot open that window.
template <class T>
T& GetInfrastructure(IWindowInfrastructure& infrastructure) {
    if (auto* wanted = dynamic_cast<T*>(&infrastructure)) return *wanted;
    throw std::invalid_argument("Incorrect infrastructure type for " + TypeName(typeid(T)));
}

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

struct WindowInfrastructure {
    IPrefabFactory& PrefabFactory;
    ITopPanelController& TopPanelController;
    ITweenAnimationsWrapper& TweenAnimationsWrapper;
    ICommonViewProviders& CommonViewProviders;
    Collaborators& Services; // of the scene, for the records
};

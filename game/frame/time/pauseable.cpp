#include "game/frame/time/pauseable.h"

#include "engine/scene/component_class.h"

#include <algorithm>
#include <utility>

COMPONENT(ParticlePauseableBehaviour)

void PauseableClientsController::AddClient(IPauseable* client) {
    if (!client || std::count(_pausableClients.begin(), _pausableClients.end(), client)) return;
    _pausableClients.emplace_back(client);
    client->Unsubscribe().SubscribeKeyed(this, &PauseableClientsController::RemoveClient);
}

void PauseableClientsController::RemoveClient(IPauseable& client) {
    client.Unsubscribe().Unsubscribe(this, &PauseableClientsController::RemoveClient);
    std::erase_if(_pausableClients, [&](const auto& one) { return !one || one == &client; });
}

void PauseableClientsController::SetPause(bool isPaused) {
    std::vector<Ref<IPauseable>> clients = _pausableClients; // a view may end because of the pause
    for (const auto& client : clients)
        if (client) client->SetPause(isPaused);
}

void PauseAbleBehaviour::SetPause(bool isPaused) {
    _inOnPause = isPaused;
    if (isPaused)
        Pause();
    else
        Resume();
}

void ParticlePauseableBehaviour::OnFieldsRead() {
    if (!_particleSystem) _particleSystem = Object().Find<Particles>();
}

void ParticlePauseableBehaviour::Resume() {
    if (std::exchange(_wasPlaying, false) && IsActive() && _particleSystem) _particleSystem->Play(_includesChildren);
}

void ParticlePauseableBehaviour::Pause() {
    if (!IsActive() || !_particleSystem || !_particleSystem->IsPlaying()) return;
    _wasPlaying = true;
    _particleSystem->Pause(_includesChildren);
}

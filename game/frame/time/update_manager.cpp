#include "game/frame/time/update_manager.h"

#include "engine/base/frame_clock.h"
#include "engine/base/log.h"

#include <algorithm>

// ---- Clients

bool TickableClients::Has(const ICustomTickableObject* client) const {
    return std::any_of(_clients.begin(), _clients.end(), [&](const Client& one) { return one.Object == client; });
}

void TickableClients::Remove(const ICustomTickableObject& client) {
    auto found =
        std::find_if(_clients.begin(), _clients.end(), [&](const Client& one) { return one.Identity == &client; });
    if (found != _clients.end()) _clients.erase(found);
}

void TickableClients::Tick(float deltaTime) {
    for (size_t i = _clients.size(); i-- > 0;) {
        if (i >= _clients.size()) continue; // several have left at once
        ICustomTickableObject* client = _clients[i].Object.Get();
        if (client) {
            client->Tick(deltaTime);
        } else {
            _clients.erase(_clients.begin() + static_cast<std::ptrdiff_t>(i));
            Log::Error("Tickable client is NULL!"); // it has ended without being released
        }
    }
}

// ---- Managers

void UpdateManager::AddTickableClient(ICustomTickableObject* client) {
    if (!client || _clients.Has(client)) return;
    _clients.Add(client);
    client->OnRelease().Subscribe(this, &UpdateManager::OnClientRelease);
}

void UpdateManager::OnClientRelease(ICustomTickableObject& client) {
    client.OnRelease().Unsubscribe(this, &UpdateManager::OnClientRelease);
    _clients.Remove(client);
}

float UpdateManager::GetDeltaTime() const { return FrameClock::Step() * _scale; }

void UpdateManager::Tick() {
    if (!_isPaused) _clients.Tick(GetDeltaTime());
}

void NonPauseUpdateManager::AddTickableClient(ICustomTickableObject* client) {
    if (!client) return;
    _clients.Add(client);
    client->OnRelease().SubscribeKeyed(this, &NonPauseUpdateManager::OnClientRelease);
}

void NonPauseUpdateManager::OnClientRelease(ICustomTickableObject& client) {
    client.OnRelease().Unsubscribe(this, &NonPauseUpdateManager::OnClientRelease);
    _clients.Remove(client);
}

void NonPauseUpdateManager::Tick() { _clients.Tick(FrameClock::Step() * _scale); }

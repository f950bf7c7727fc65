/*
 * Ticks clients from the last added to the first and lets them join or leave from inside a tick.
 * Adding a client also subscribes to its release, which takes it off the list again. The position
 * of the running pass is kept in _next, which Remove corrects whenever the list shifts below it.
 */
#include "game/frame/time/update_manager.h"

#include "engine/base/frame_clock.h"
#include "engine/base/log.h"

#include <algorithm>

// ---- Clients

bool TickableClients::Has(const ICustomTickableObject* client) const {
    return std::any_of(_clients.begin(), _clients.end(), [&](const Client& one) { return one.Object == client; });
}

// Takes out one entry at most. The Ref is tried first; the plain address finds a client whose Ref
// is already empty because it is being destroyed.
void TickableClients::Remove(const ICustomTickableObject& client) {
    // A new client may stand at the address of one that has ended without a release.
    auto found =
        std::find_if(_clients.begin(), _clients.end(), [&](const Client& one) { return one.Object == &client; });
    if (found == _clients.end())
        found =
            std::find_if(_clients.begin(), _clients.end(), [&](const Client& one) { return one.Identity == &client; });
    if (found == _clients.end()) return;
    // With A, B, C, D in the list and C being ticked, _next is 2. If A leaves, B moves to place 0,
    // so _next must become 1; otherwise C would be ticked again.
    if (static_cast<size_t>(found - _clients.begin()) < _next) _next--;
    _clients.erase(found);
}

void TickableClients::Tick(float deltaTime) {
    // Newcomers are appended above _next, so this pass doesn't reach them. Clear sets _next to 0,
    // which ends the loop.
    for (_next = _clients.size(); _next > 0;) {
        auto client = _clients.begin() + static_cast<std::ptrdiff_t>(--_next);
        if (client->Object) {
            // The iterator must not be used after this call, since the client may add or remove
            // others and so invalidate it.
            client->Object->Tick(deltaTime);
        } else {
            _clients.erase(client);
            Log::Error("Tickable client is NULL!"); // it has ended without being released
        }
    }
}

// ---- Managers

void UpdateManager::AddTickableClient(ICustomTickableObject* client) {
    // Has compares the Ref, so a leftover entry of an ended client doesn't keep out a new one at
    // the same address.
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

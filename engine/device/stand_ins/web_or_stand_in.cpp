#include "engine/device/stand_ins/web_or_stand_in.h"

#include "engine/device/stand_ins/local_server.h"
#include "engine/device/web_client.h"

static bool IsReal(std::string_view address) {
    size_t begin = address.find("://");
    if (begin == address.npos) return false;
    std::string_view host = address.substr(begin + 3);
    host = host.substr(0, host.find_first_of(":/?#"));
    return !host.ends_with(".invalid");
}

WebExchange WebOrStandIn::Send(WebRequest request) {
    // Without the internet the local server tells so.
    if (_standIns.NoInternet || !IsReal(request.Address)) return _standIn.Send(std::move(request));
    if (!_web) _web = std::make_unique<WebClient>();
    return _web->Send(std::move(request));
}

#pragma once

#include <stdexcept>

namespace VNRPlexoConnection {

// What a client did wrong, or what can't be sent or read.
class VexaNetworkException : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

}

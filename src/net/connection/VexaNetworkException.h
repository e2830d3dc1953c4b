#pragma once

#include <stdexcept>

namespace VNRPlexoConnection {

// Thrown for wrong use of a client, and for data that can't be sent or read.
class VexaNetworkException : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

}

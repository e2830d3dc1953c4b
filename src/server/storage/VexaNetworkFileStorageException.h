#pragma once

#include <stdexcept>

// What the file storage throws at a caller who asks for something impossible.
class VexaNetworkFileStorageException : public std::runtime_error {
public:
    explicit VexaNetworkFileStorageException(
        const char *message = "A VexaNetworkFileStorage Runtime error occurred!")
        : std::runtime_error(message)
    {
    }

    // Logs and throws it when the rule of an operation is broken.
    static void Unless(bool holds, const char *operation, const char *message);
};

#pragma once

#include <stdexcept>

// Thrown by the file storage for invalid arguments.
class VexaNetworkFileStorageException : public std::runtime_error {
public:
    explicit VexaNetworkFileStorageException(
        const char *message = "A VexaNetworkFileStorage Runtime error occurred!")
        : std::runtime_error(message)
    {
    }

    // Logs and throws it if the condition is false.
    static void Unless(bool holds, const char *operation, const char *message);
};

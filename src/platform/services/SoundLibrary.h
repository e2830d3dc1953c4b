#pragma once

#include <QtGlobal>

// A function of the library for sound devices, which is loaded on first use. Null if that fails.
class SoundLibrary {
public:
    template <class Operation>
    static Operation *Find(const char *name)
    {
        return reinterpret_cast<Operation *>(Resolve(name));
    }

private:
    static QFunctionPointer Resolve(const char *name);
};

#pragma once

#include <QtGlobal>

// An operation of the library that knows the machine's sound devices, which is loaded with the first use.
// Null where it can't be.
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

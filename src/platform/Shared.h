#pragma once

#include "Ref.h"

#include <typeinfo>

// A shared pointer for objects outside of scenes. Like a Ref, it throws when an empty one is used.
template <class T>
class Shared : public std::shared_ptr<T> {
public:
    using std::shared_ptr<T>::shared_ptr;
    Shared(std::shared_ptr<T> object) : std::shared_ptr<T>(std::move(object)) {}

    T *operator->() const { return &**this; }
    T &operator*() const
    {
        if (!*this)
            throw MissingObject(std::string(typeid(T).name()) + " is missing");
        return *this->get();
    }
};

#include "DestroyMe.h"

Task DestroyMe::Die()
{
    co_await Seconds(timeForDead);
    Destroy(this);
}

#include "moc_DestroyMe.cpp"

#include "CardBack.h"

#include "moc_CardBack.cpp"

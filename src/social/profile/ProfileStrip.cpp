#include "ProfileStrip.h"

#include "moc_ProfileStrip.cpp"

#include "WornBack.h"

#include "moc_WornBack.cpp"

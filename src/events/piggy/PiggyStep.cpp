#include "PiggyStep.h"

#include "moc_PiggyStep.cpp"

#include "Language.h"

#include "moc_Language.cpp"

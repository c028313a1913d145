#include "LevelObject.h"

COMPONENT(LevelObject);

#pragma once

#include "ActMessages.h"

// What another device needs to make the same ground.
MapInfoMessage MapInfo();

#include "Constant.h"

#include "CustomDebug.h"

void Constant::changeState(GamePoint point) { CustomDebug::Log("changeState{}", static_cast<int>(point)); }

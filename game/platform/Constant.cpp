#include "Constant.h"

#include "CustomDebug.h"

void Constant::changeState(int point) { CustomDebug::Log("changeState{}", point); }

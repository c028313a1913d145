/*
 * Makes SidePanel a component; its visibility rules stand inline in the class.
 */
#include "SidePanel.h"

COMPONENT(SidePanel);

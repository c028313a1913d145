#pragma once

#include "Component.h"

// A cell of the chest shop that sells something else than chests. It goes as soon as it isn't available any more.
class ChestShopOffer : public Component {
public:
    // The template is asked too, before it gets a place.
    virtual bool IsAvailable() const = 0;
};

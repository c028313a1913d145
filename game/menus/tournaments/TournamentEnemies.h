#pragma once

#include "Sprite.h"
#include "SpriteTextMesh.h"

struct TournamentInfo;

// Whom a tournament sends, and how many of each kind.
class TournamentEnemies : public Component {
public:
    void Describe(Fields& fields);

    std::vector<Ref<Sprite>> tankIcon;
    std::vector<Ref<SpriteTextMesh>> tankCount;

    // In the order in which they first appear.
    void SetTournament(const TournamentInfo& info);
};

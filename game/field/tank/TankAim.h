#pragma once

// The nearest angle that a barrel can reach, in degrees, whoever aims it. `bodyAngle` is the turn of the body: 180 on
// flat ground, where the barrel reaches from -10 to 190.
float AllowedAimAngle(float angle, float bodyAngle);

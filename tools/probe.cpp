/*
 * Plays one script; exits with 0 on success, 1 on failure, 2 on misuse.
 */
#include "ProbeScript.h"

int main(int count, char** words) {
    if (count < 2 || count > 3) {
        fmt::print(stderr, "probe SCRIPT [FOLDER FOR PICTURES]\n");
        return 2;
    }
    return ProbeScript(words[1], count == 3 ? words[2] : ".").Play() ? 0 : 1;
}

#include <cstdio>

#include "ContentPacker.h"

// pack SOURCE OUTPUT: see ContentPacker. Ends with 1 when some of the content is at fault.
int main(int count, char** arguments) {
    if (count != 3) {
        std::fputs("pack SOURCE OUTPUT: makes the game's content from the designers' folder\n", stderr);
        return 2;
    }
    ContentPacker packer(arguments[1], arguments[2]);
    const std::vector<std::string> faults = packer.Run();
    for (const std::string& fault : faults) {
        std::fprintf(stderr, "%s\n", fault.c_str());
    }
    if (packer.JobsDone() + packer.FilesCopied() > 0) {
        std::printf("content: %d packed, %d copied\n", packer.JobsDone(), packer.FilesCopied());
    }
    return faults.empty() ? 0 : 1;
}

/*
 * Checks the way to native code and back: calls by class and method name, and callbacks that bring
 * answers. A ScriptedLibrary in scope receives the calls; without one they return the default of
 * the requested type. Callbacks may arrive on any thread, but their listeners must run on the main
 * one, if need be at the next step of the world.
 */
#include <gtest/gtest.h>

#include <thread>

#include "KxAndroidJavaCallback.h"
#include "KxAndroidJavaSingletone.h"
#include "ScriptedLibrary.h"
#include "World.h"

class KxSomeBridge {};
using Bridge = KxAndroidJavaSingletone<KxSomeBridge>;

TEST(NativeLibraryTest, WithoutALibraryCallsGiveDefaults) {
    Bridge::CallStatic("DoIt", 1, "text");
    EXPECT_FALSE(Bridge::CallStatic<bool>("IsIt"));
    EXPECT_EQ(Bridge::CallStatic<int>("HowMany"), 0);
    EXPECT_EQ(Bridge::CallStatic<std::string>("WhatIsIt"), "");
}

TEST(NativeLibraryTest, ALibraryGetsTheArgumentsInTheirOrderAndTypes) {
    ScriptedLibrary library;
    library.answers["HowMany"] = 7;
    // A text can't serve as a bool, so the call below falls back to false.
    library.answers["IsIt"] = "no truth";
    EXPECT_EQ(Bridge::CallStatic<int>("HowMany", int64_t{35}, 200, false, "text", 0.5f), 7);
    EXPECT_FALSE(Bridge::CallStatic<bool>("IsIt"));
    EXPECT_EQ(library.lastClass, "com.kxcore.KxSomeBridge");
    EXPECT_EQ(library.calls, (std::vector<std::string>{"HowMany(35, 200, false, text, 0.5)", "IsIt()"}));
}

TEST(NativeLibraryTest, AnswersComeOnTheMainThread) {
    World world;
    std::vector<std::string> heard;
    const auto hear = [&, mainThread = std::this_thread::get_id()](const std::string& text, bool) {
        EXPECT_EQ(std::this_thread::get_id(), mainThread);
        heard.push_back(text);
    };
    const NativeProxyCallback atOnce = KxAndroidJavaCallback::ProxyCallback(hear);
    // Even a delay of 0 puts the answer off until the next step, unlike the callback above, which
    // runs at once on the main thread.
    const NativeProxyCallback later = KxAndroidJavaCallback::ProxyCallback(hear, 0);

    later({"later", true});
    EXPECT_EQ(heard.size(), 0);
    atOnce({"at once", true});
    // After the join the message has certainly been handed over, so its absence below shows that
    // it waits for the step.
    std::thread([&] { atOnce({"from afar", true}); }).join();
    EXPECT_EQ(heard, (std::vector<std::string>{"at once"}));
    world.Step(0);
    EXPECT_EQ(heard, (std::vector<std::string>{"at once", "later", "from afar"}));

    const LogCapture log;
    // The listener wants a text and a bool. An answer with a bool alone is logged and dropped.
    atOnce({true});
    EXPECT_EQ(heard.size(), 3);
    EXPECT_TRUE(log.Mentions("wrong kinds"));
}

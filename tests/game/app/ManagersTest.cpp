/*
 * Checks three services that live in a world: managers that create themselves, scheduled calls and
 * object pools. Each test gets a fresh world and moves its time by hand with Step or Run, so
 * delays are exact and nothing really waits. Scheduled calls belong to an owner and end with it,
 * while a pool belongs to the template it was asked for.
 */
#include <gtest/gtest.h>

#include "AutoReturnToPoolEffect.h"
#include "PoolManager.h"
#include "Scheduler.h"

namespace {

class Treasurer : public SingletonComponent<Treasurer> {};

class ManagersTest : public testing::Test {
protected:
    World world;
};

TEST_F(ManagersTest, AManagerIsMadeOnceAndStaysGoneAfterItsEnd) {
    // Asking this way must not create the manager; the next line does.
    EXPECT_EQ(Treasurer::InstanceIfExist(), nullptr);
    Treasurer* const first = Treasurer::Instance();
    EXPECT_EQ(Treasurer::Instance(), first);
    EXPECT_EQ(first->GetTransform().Parent()->Owner().name, "AutoSingletons");
    // A second one may exist, but it does not take the place of the first.
    SceneObject::Create("Second")->Add<Treasurer>();
    EXPECT_EQ(Treasurer::Instance(), first);

    for (Treasurer* treasurer : {first, world.Find("Second")->Get<Treasurer>()}) {
        DestroyNow(treasurer);
    }
    // After its end the manager is not made again in the same world, so late callers get null.
    EXPECT_EQ(Treasurer::Instance(), nullptr);

    World other;
    EXPECT_NE(Treasurer::Instance(), nullptr) << "another run knows nothing of it";
}

class SchedulerTest : public ManagersTest {
protected:
    struct Bell : Component {
        void Ring() { ++rings; }
        void Break() { throw std::runtime_error("broken"); }
        int rings = 0;
    };
    // The base class is constructed first, so the world is already there when the bell is made.
    Bell* bell = SceneObject::Create("Bell")->Add<Bell>();

    // Returns the rings of these frames only, since the count is reset on reading. The longest
    // frame is raised so that steps of several seconds are not cut short.
    int RingsAfter(std::initializer_list<float> frames) {
        world.longestFrame = 10;
        for (float seconds : frames) {
            world.Step(seconds);
        }
        return std::exchange(bell->rings, 0);
    }
};

TEST_F(SchedulerTest, ADelayedCallComesOnceInItsTime) {
    Scheduler::CallMethodWithDelay(bell, &Bell::Ring, 1);
    EXPECT_EQ(RingsAfter({0.6f}), 0);
    // The delay of 1 is passed at 1.2 seconds, and the two long frames after it must not ring
    // again.
    EXPECT_EQ(RingsAfter({0.6f, 5, 5}), 1);
    Scheduler::CallMethodWithDelay(bell, &Bell::Ring, 0);
    EXPECT_EQ(RingsAfter({0.02f, 0.02f}), 1);
    // With time standing still for the game, even a short delay never runs out.
    world.timeScale = 0;
    Scheduler::CallMethodWithDelay(bell, &Bell::Ring, 0.01f);
    EXPECT_EQ(RingsAfter({1, 1}), 0);
}

TEST_F(SchedulerTest, ARepeatedCallMakesUpForALongFrame) {
    Scheduler::ScheduleMethod(bell, &Bell::Ring, 0.5f);
    // 1.6 seconds pass the marks at 0.5, 1.0 and 1.5. The long frame rings once, and the two
    // missed calls follow in the short frames after it.
    EXPECT_EQ(RingsAfter({1.6f}), 1);
    EXPECT_EQ(RingsAfter({0.001f, 0.001f, 0.001f, 0.001f}), 2);
    // Scheduling the same method again changes the interval of the existing call and adds no
    // second one.
    Scheduler::ScheduleMethod(bell, &Bell::Ring, 2);
    EXPECT_EQ(RingsAfter({1}), 0) << "the new interval holds for the call that is there";
    Scheduler::UnscheduleMethod(bell, &Bell::Ring);
    Scheduler::ScheduleMethod(bell, &Bell::Ring, 3);
    EXPECT_EQ(RingsAfter({4}), 1) << "wanted again after all";
    Scheduler::UnscheduleMethod(bell, &Bell::Ring);
    EXPECT_EQ(RingsAfter({5}), 0);
}

TEST_F(SchedulerTest, TakenBackOrownerlessCallsNeverCome) {
    const Scheduler::Task task = Scheduler::CallMethodWithDelay(bell, &Bell::Ring, 0.1f);
    Scheduler::UnscheduleTask(task);
    // Taking the same task back twice must do no harm.
    Scheduler::UnscheduleTask(task);
    EXPECT_EQ(RingsAfter({1}), 0);
    bool isCalled = false;
    SceneObject* const owner = SceneObject::Create("Owner");
    Scheduler::CallMethodWithDelay(
        owner, [&] { isCalled = true; }, 0.1f);
    // The function captures a local by reference, but with its owner gone it must not be called at
    // all.
    DestroyNow(owner);
    RingsAfter({1});
    EXPECT_FALSE(isCalled);
}

TEST_F(SchedulerTest, AFailingCallCostsTheOthersNothing) {
    LogCapture log;
    Scheduler::CallMethodWithDelay(bell, &Bell::Break, 0);
    Scheduler::CallMethodWithDelay(bell, &Bell::Ring, 0);
    EXPECT_EQ(RingsAfter({0.1f, 0.1f, 0.1f}), 1);
    // One message in three frames: the failing call is not tried again.
    EXPECT_EQ(log.messages.size(), 1u);
}

TEST_F(ManagersTest, PoolsHandTheSameObjectsOutAgain) {
    SceneObject* const dust = SceneObject::Create("Dust")->CloneAsTemplate();
    ObjectPool* const pool = PoolManager::Instance()->PoolForObject(dust);
    EXPECT_EQ(PoolManager::Instance()->PoolForObject(dust), pool);
    EXPECT_EQ(pool->Owner().name, "DustPool");

    SceneObject* const cloud = pool->Pop();
    EXPECT_EQ(cloud->name, "Dust");
    // It went with something that was turned, and had shrunk to nothing.
    Transform& carrier = SceneObject::Create("Carrier")->GetTransform();
    cloud->GetTransform().SetParent(&carrier);
    carrier.SetAngle(70);
    carrier.SetLocalScale(Vector3(0.0f));
    ObjectPoolHelper::ReturnToPool(cloud);
    // The second return must be ignored; otherwise the pool would hold the cloud twice and hand it
    // to two users.
    ObjectPoolHelper::ReturnToPool(cloud);
    EXPECT_FALSE(cloud->IsActive());
    EXPECT_EQ(cloud->GetTransform().Position().z, -1000);
    EXPECT_EQ(pool->Pop(), cloud);
    EXPECT_TRUE(cloud->IsActive());
    // The turn and the zero scale of the carrier must not cling to the cloud, although it was
    // returned while still attached.
    EXPECT_EQ(cloud->GetTransform().Scale(), Vector3(1.0f));
    EXPECT_NEAR(cloud->GetTransform().Angle(), 0, 1e-3f);
    EXPECT_NE(pool->Pop(), cloud);

    ObjectPoolHelper::ReturnToPool(cloud);
    DestroyNow(cloud);
    EXPECT_NE(pool->Pop(), nullptr) << "idle objects may be destroyed";

    // Neither a stray object nor a clone of a pooled one belongs to a pool. Returning them
    // destroys them, and the references then read as empty.
    const Ref<SceneObject> stray = SceneObject::Create("Stray"), copy = Clone(pool->Pop());
    ObjectPoolHelper::ReturnToPool(stray);
    ObjectPoolHelper::ReturnToPool(copy);
    world.Step(0.02f);
    EXPECT_FALSE(stray || copy) << "they have no pool";
    DestroyNow(dust);
}

TEST_F(ManagersTest, EffectsReturnByThemselves) {
    SceneObject* const spark = SceneObject::Create("Spark")->CloneAsTemplate();
    AutoReturnToPoolEffect& ending = *spark->Add<AutoReturnToPoolEffect>();
    // Life and delay add up to 3 seconds, so the spark is still there at 2.9 and gone at 3.1.
    ending.lifeTime = 1;
    ending.beforeMoveToPoolDelay = 2;
    ObjectPool* const pool = PoolManager::Instance()->PoolForObject(spark);
    SceneObject* const shown = pool->Pop();
    world.Run(2.9f);
    EXPECT_TRUE(shown->IsActive());
    world.Run(0.2f);
    EXPECT_FALSE(shown->IsActive());

    pool->Pop();
    // This return would come one second after the object is handed out again. The immediate return
    // cancels it, and 2.5 seconds also stay below the 3 of the new life.
    ObjectPoolHelper::ReturnToPool(shown, 2);
    world.Run(1);
    ObjectPoolHelper::ReturnToPool(shown);
    pool->Pop();
    world.Run(2.5f);
    EXPECT_TRUE(shown->IsActive()) << "the returns of the time before are forgotten";
    DestroyNow(spark);
}

}  // namespace

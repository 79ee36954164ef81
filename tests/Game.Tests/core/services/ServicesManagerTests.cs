/*
 * Checks in which order and at what pace ServicesManager runs its services, and what happens on
 * changes, failures and shutdown. The nested Service writes its name into m_Row on each update. A
 * test starts some services, lets frames pass with Step and hands the expected names to AssertRow,
 * which also empties the row, so a check covers just what ran since the one before.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class ServicesManagerTests : GameTest
{
    private readonly List<string> m_Row = [];

    private static ServicesManager Manager => ServicesManager.Instance;

    [Fact]
    public void Services_tick_by_priority_and_each_at_its_own_pace()
    {
        Manager.StartService(new Service(this, "late"), priorityOrder: 20000);
        // Without a priority a service runs between 1 and 20000, as the expected row shows; lower
        // numbers go first.
        Manager.StartService(new Service(this, "slow"), updateFrequency: 0.1f);
        Manager.StartService(new Service(this, "first"), priorityOrder: 1);
        Step();
        AssertRow("first slow late");
        // A tenth of a second must pass, in frames that the slow service skips.
        Step(4);
        AssertRow("first late first late first late first slow late");
        // The last frame has been ticked already, so a further call by hand must run nothing.
        Manager.UpdateServices();
        AssertRow("");
    }

    [Fact]
    public void What_starts_or_stops_within_a_tick_is_heard_of_in_time()
    {
        var newcomer = new Service(this, "newcomer");
        var victim = new Service(this, "victim");
        // The boss does the same on both ticks. The victim is dropped before its turn, the
        // newcomer waits for the next tick, and starting it again there does not make it run
        // twice.
        Manager.StartService(new Service(this, "boss", () =>
        {
            Manager.StopService(victim);
            Manager.StartService(newcomer);
        }), priorityOrder: 1);
        Manager.StartService(victim);
        Step();
        AssertRow("boss");
        Step();
        AssertRow("boss newcomer");
    }

    [Fact]
    public void A_failing_service_stops_no_other()
    {
        // The name is recorded before the work throws, so "bad" in all three ticks shows that the
        // failing service itself is kept too.
        Manager.StartService(
            new Service(this, "bad", () => throw new InvalidOperationException("spilt")), priorityOrder: 1);
        Manager.StartService(new Service(this, "good"));
        ExpectError("spilt");
        Step(3);
        AssertRow("bad good bad good bad good");
    }

    [Fact]
    public void Switching_the_updater_off_does_not_stop_the_services()
    {
        Manager.StartService(new Service(this, "service"));
        var old = Manager.Updater!.SceneObject;
        old.IsActive = false;
        Step();
        Assert.False(Live.Exists(old));
        // Whether the service ran in the frame of the switch is left open; the next frame counts.
        m_Row.Clear();
        Step();
        AssertRow("service");
        Load(new Engine.Tests.TestScene("next"));
        m_Row.Clear();
        Step();
        AssertRow("service");
    }

    [Fact]
    public void A_frame_in_which_all_of_them_wait_makes_no_garbage()
    {
        // Reading Instance creates these services. The callback and the notification below are due
        // so late that they only wait.
        _ = (SceneManager.Instance, AsyncSpinePreloader.Instance, AndroidBackButtonManager.Instance);
        DelayedCallbackExecutor.Instance.Add(() => { }, 1000f);
        NotificationManager.Instance.ScheduleLocalNotification(1000, "Tea", "is ready", 1);
        AssertQuietFrames();
    }

    [Fact]
    public void All_services_end_with_the_game()
    {
        var service = new Service(this, "service");
        Manager.StartService(service);
        Host.Quit();
        Step();
        Assert.True(service.HasStopped);
        // InstanceOrNull looks without creating, whereas Instance would make a new manager.
        Assert.Null(ServicesManager.InstanceOrNull);
    }

    [Fact]
    public void Who_needs_a_service_only_at_the_very_end_still_gets_it()
    {
        SceneObject.Create("latecomer").AddComponent<Latecomer>();
        Host.Quit();
        Step();
    }

    private void AssertRow(string expected)
    {
        Assert.Equal(expected, string.Join(' ', m_Row));
        m_Row.Clear();
    }

    private sealed class Latecomer : Component
    {
        protected override void Destroyed()
        {
            DelayedCallbackExecutor.Instance.Add(() => { });
            _ = AndroidBackButtonManager.Instance;
        }
    }

    private sealed class Service(ServicesManagerTests test, string name, Action? work = null) : IService
    {
        public bool HasStopped { get; private set; }

        public void ServiceUpdate()
        {
            test.m_Row.Add(name);
            work?.Invoke();
        }

        public void ServiceStarted() { }

        public void ServiceStopped() => HasStopped = true;
    }
}

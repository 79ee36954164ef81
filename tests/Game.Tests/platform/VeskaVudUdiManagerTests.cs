/*
 * Checks the hub that starts the device modules and what depends on it: analytics, the player's
 * privacy choices and the time spent in the game. Modules start in the first step, so doubles and
 * observers are put in place before it. The tests then look at the managers, at the log, or at
 * what the device was told.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class VeskaVudUdiManagerTests : GameTest
{
    private static VeskaAnalyticsManager Analytics => VeskaAnalyticsManager.Instance;

    [Fact]
    public void Analytics_are_ready_in_the_first_frame_and_write_to_the_log()
    {
        var log = new List<string>();
        Log.Book.Written += (_, text) => log.Add(text);
        LocalSaveManager.Instance.SetPlayerId("p");
        var told = "";
        var classes = DeviceBridge.Instance.Classes;
        var make = classes[AndroidVeskaAnalytics.FactoryClass];
        // Keeps the second argument, the JSON with the start settings, and passes the call on to
        // the usual factory so that analytics still start.
        classes[AndroidVeskaAnalytics.FactoryClass] = () => new DeviceObject
        {
            ["createAnalytics"] = arguments =>
            {
                told = (string)arguments[1]!;
                return make().Call("createAnalytics", arguments);
            },
        };
        Analytics.LogEvent("early", "MISC", "LOST");
        Assert.False(Analytics.IsInitialized());

        Step();
        Assert.True(Analytics.IsInitialized());
        Assert.Equal(
            ["userIdentifier", "screenOrientation", "ostrelVer", "preInitTime"], Json.ParseObject(told)!.Keys);
        Analytics.LogEvent("private", "MISC", "OPENED");
        Analytics.SetCustomProperties(new Dictionary<string, object?> { ["usageSharing"] = true });
        Analytics.LogEvent("map", "MISC", "OPENED", v: 2, data: new Dictionary<string, object?> { ["a"] = 1 });
        // The events before the start and before sharing are lost, not written later. The two
        // spaces after OPENED enclose an empty field.
        Assert.Equal(["Event map MISC OPENED  2 0 {\"a\":1}"], log.Where(line => line.StartsWith("Event ")));
        Assert.Equal(32, Analytics.GetAnalyticsDeviceId()!.Length);
        Assert.Equal(Analytics.GetAnalyticsDeviceId(), Analytics.GetAnalyticsDeviceId());
    }

    [Fact]
    public void Whoever_fails_while_the_modules_start_stops_nobody_else()
    {
        // Two failures are planned, one in an observer and one in the module's factory, and both
        // must be reported. Analytics still count as started: logging does not throw, and the
        // device id is null.
        ExpectError("observer");
        ExpectError("VeskaAnalytics could not be started");
        GameEventManager.AddObserver<OnFirebaseInitializedEvent>(_ => throw new InvalidOperationException("observer"));
        DeviceBridge.Instance.Classes[AndroidVeskaAnalytics.FactoryClass] = () => throw new IOException("no module");

        Step();
        Assert.True(Analytics.IsInitialized());
        Analytics.LogEvent("map", "MISC", "OPENED");
        Assert.Null(Analytics.GetAnalyticsDeviceId());
    }

    [Fact]
    public void All_modules_hear_of_the_players_choices_and_end_with_their_hub()
    {
        Step();
        var modules = VudUDI.Instance;
        Assert.False(modules.GetPrivacyStatus(PrivacySetting.usageSharing));
        modules.SetPrivacyStatus(PrivacySetting.usageSharing, true);
        // 7 is a value the hub does not keep: setting it has no effect and reading it gives false.
        modules.SetPrivacyStatus((PrivacySetting)7, true);
        Assert.True(modules.GetPrivacyStatus(PrivacySetting.usageSharing));
        Assert.False(modules.GetPrivacyStatus(PrivacySetting.internalTargetedAds));
        Assert.False(modules.GetPrivacyStatus((PrivacySetting)7));

        modules.Dispose();
        Assert.False(Live.Exists(modules));
        // Asking for the instance after disposal still gives an object, but one without an ads
        // module.
        Assert.Null(VudUDI.Instance.VeskaAds);
        Assert.False(Analytics.IsInitialized());
    }

    [Fact]
    public void The_time_in_the_game_goes_on_after_a_pause()
    {
        LocalSaveManager.Instance.TotalSecondsInGame = 100;
        Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        // 15 extra frames, half a second, make sure that 90 full seconds are over without reaching
        // the next.
        Step(15 + 90 * Clock.FrameRate);
        Host.Send(new PlatformEvent(PlatformEventKind.Minimised));
        Step(5 * Clock.FrameRate);
        // 100 and 90 make 190; the five seconds while minimised do not count.
        Assert.Equal(190, LocalSaveManager.Instance.TotalSecondsInGame);
        Host.Send(new PlatformEvent(PlatformEventKind.Restored));
        Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        Step(15 + 10 * Clock.FrameRate);
        // Quitting stores the ten seconds since the return, which gives 200.
        Host.Quit();
        Step();
        Assert.Equal(200, LocalSaveManager.Instance.TotalSecondsInGame);
    }
}

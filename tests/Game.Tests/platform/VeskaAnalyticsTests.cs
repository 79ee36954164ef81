/*
 * Checks how analytics calls are passed to the device, the log and the server, and which of them
 * are held back. The first test records the raw device calls through a client from MakeFront; the
 * others use the game's own managers and read the log or the requests. Those managers start in the
 * first steps and stay silent until usageSharing is set to true. The tests therefore make the same
 * call before and after each of these points and count what arrives.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class VeskaAnalyticsTests : GameTest
{
    private readonly List<string> m_Calls = [];

    [Fact]
    public void Each_call_reaches_the_device_in_its_form()
    {
        var front = MakeFront();
        front.LogEvent("a", null, "c", "", null, 0, null);
        front.LogMissionStarted("m", "t", null, null, 5, null, null);
        front.LogAdvertisementOpportunity(null, "gem", 2, true, new Dictionary<string, object?>());
        front.PerfSampleStart("Map", PerfType.ALL, null);
        front.SetCustomProperties(new Dictionary<string, object?> { ["usageSharing"] = true });
        Assert.Equal(
            [
                "logEvent a||c|||0|",
                "logMissionStarted m|t||-9223372036854775808|5|-9223372036854775808|",
                "logAdvertisementOpportunity null|gem|2|True|{}",
                "perfSampleStart Map|7|",
                "setCustomProperties {\"usageSharing\":true}",
            ],
            m_Calls);
        // The recording device returns null for its calls, and the client turns that into -1 here
        // and into null for the properties.
        Assert.Equal(-1, front.PerfGetValues().maxMem);
        Assert.Null(front.GetCustomProperties());
    }

    /// <summary>
    /// The type name stands before the JSON, and a missing country code is written as an empty
    /// text.
    /// </summary>
    [Fact]
    public void A_location_is_written_with_its_type() =>
        Assert.Equal(
            "#Veska.Plugins.VeskaAnalytics.GeoLocation{\"ipAddress\":\"::1\",\"countryCode\":\"\"}",
            new GeoLocation("::1", null).ToString());

    [Fact]
    public void Samples_are_limited_and_measured_only_while_usage_is_shared()
    {
        var log = new List<string>();
        Log.Book.Written += (_, text) => log.Add(text);
        var samples = VeskaPerformanceAnalyticsManager.Instance;
        // This comes before the managers have started, the next pair before usage is shared.
        // Neither is written, and neither counts towards the limit of one used below.
        samples.LogPerfSampleStart("Early", 1, PerfType.ALL);
        Step();
        samples.LogPerfSampleStart("Private", 1, PerfType.ALL);
        samples.LogPerfSampleEnd("Private", 1);
        Assert.DoesNotContain(log, static line => line.StartsWith("Sample "));

        VeskaAnalyticsManager.Instance.SetCustomProperties(new Dictionary<string, object?> { ["usageSharing"] = true });
        Assert.True(VeskaAnalyticsManager.Instance.GetCustomProperties("usageSharing"));
        Assert.False(VeskaAnalyticsManager.Instance.GetCustomProperties("internalTargetedAds"));
        // Two identical samples with a limit of 1: the first writes its begin and end, the second
        // nothing, which makes two lines.
        for (var i = 0; i < 2; i++)
        {
            samples.LogPerfSampleStart("Early", 1, PerfType.ALL);
            // Thirty frames make up the 1.0 s in the expected line.
            Step(Clock.FrameRate);
            samples.LogPerfSampleEnd("Early", 1);
        }
        var lines = log.Where(static line => line.StartsWith("Sample ")).ToList();
        Assert.Equal(2, lines.Count);
        Assert.Equal("Sample Early begins {}", lines[0]);
        Assert.StartsWith("Sample Early ends: 1.0 s, 30 frames/s", lines[1]);
        Assert.Equal(-1, FirebasePerformanceAnalyticsManager.Instance.StartTrace("open_bundle"));
    }

    [Fact]
    public void A_lost_connection_is_reported_with_five_parameters()
    {
        var log = new List<string>();
        Log.Book.Written += (_, text) => log.Add(text);
        // The same report is made three times: before the start, after it without sharing, and
        // with sharing. The single expected line comes from the last.
        FirebaseReporter.LogConnectionLost("game/init", 404, "1.2", 7, 3);
        Assert.False(CrashManager.Initialized);
        Step(2);
        Assert.True(CrashManager.Initialized);
        FirebaseReporter.LogConnectionLost("game/init", 404, "1.2", 7, 3);
        VeskaAnalyticsManager.Instance.SetCustomProperties(new Dictionary<string, object?> { ["usageSharing"] = true });
        FirebaseReporter.LogConnectionLost("game/init", 404, "1.2", 7, 3);
        var status = BaseHttpClient.GetStatusName(404);
        Assert.Equal(
            [
                $"Event connection_lost api_path=game/init response={status} app_version=1.2 config_version=7 "
                    + "failed_attempts=3",
            ],
            log.Where(static line => line.Contains("connection_lost")));
    }

    [Fact]
    public void The_server_hears_of_events_only_while_usage_is_shared()
    {
        var server = new ServerDouble();
        Step();
        VeskaAnalyticsManager.Instance.LogPassthroughEvent("PROG", "PLAY_BUTTON");
        Assert.Empty(server.Paths);
        VeskaAnalyticsManager.Instance.SetCustomProperties(new Dictionary<string, object?> { ["usageSharing"] = true });
        VeskaAnalyticsManager.Instance.LogPassthroughEvent("PROG", "PLAY_BUTTON", n: "001.002.003");
        var request = server.AwaitCall();
        Assert.Equal("game/player/metrics/event", request.Path);
        // The order of the keys is compared too, so a reordered request fails here.
        Assert.Equal(["st1", "st2", "st3", "n", "v", "l", "parameters", "security"], request.RequestParams.Keys);
        Assert.Equal("001.002.003", request.RequestParams["n"]);
    }

    /// <summary>Creates a client whose device records its calls.</summary>
    private AndroidVeskaAnalytics MakeFront()
    {
        // Wraps the existing factory instead of replacing it, so the recorder has the same methods
        // as the usual double. This has to happen before Initialize.
        var classes = DeviceBridge.Instance.Classes;
        var make = classes[AndroidVeskaAnalytics.UtilityClass];
        classes[AndroidVeskaAnalytics.UtilityClass] = () =>
        {
            var utility = make();
            // The keys are copied because the loop writes to the object it takes them from.
            foreach (var name in utility.Keys.ToList())
            {
                utility[name] = arguments =>
                {
                    // A call with one argument or none is not recorded, and the first argument is
                    // left out of the line. A null is spelled out to tell it from an empty text.
                    if (arguments.Length > 1)
                        m_Calls.Add($"{name} {string.Join('|', arguments.Skip(1).Select(static a => a ?? "null"))}");
                    return null;
                };
            }
            return utility;
        };
        var front = SceneObject.Create("Modules").AddComponent<AndroidVeskaAnalytics>();
        front.Initialize("", null);
        return front;
    }
}

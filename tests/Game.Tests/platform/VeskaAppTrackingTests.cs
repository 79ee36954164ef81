/*
 * Checks the app tracking and marketing modules: which events reach the log and how messages from
 * the device become objects. Writing depends on the targetedMarketing preference, which
 * AllowTargeting sets, and on the modules having started in the first step. Incoming JSON is given
 * either to the device bridge or straight to the handler, and the tests read what the events
 * deliver.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class VeskaAppTrackingTests : GameTest
{
    private readonly List<string> m_Log = [];

    public VeskaAppTrackingTests() => Log.Book.Written += (_, text) => m_Log.Add(text);

    [Fact]
    public void Milestones_are_written_only_while_offers_may_be_targeted()
    {
        VeskaAppTrackingManager.Instance.TrackEvent("early");
        Step();
        VeskaAppTrackingManager.Instance.TrackEvent("private");
        AllowTargeting();
        VeskaAppTrackingManager.Instance.TrackEvent("30_minutes");
        // Milestones are written at 50 and 100 starts. The 101st writes nothing but is still
        // counted.
        for (var i = 0; i < 101; i++)
            CPEHelper.OnLevelStarted();
        Assert.Equal(
            ["App event 30_minutes", "App event CPE_StartLevels_byD7_50x", "App event CPE_StartLevels_byD7_100x"],
            m_Log.Where(static line => line.StartsWith("App event")));
        Assert.Equal(101, Host.Preferences.GetInteger("CPE_num_levels_played"));
    }

    [Fact]
    public void A_deep_link_arrives_from_the_device()
    {
        Step();
        var front = (AndroidAppTracking)VudUDI.Instance.VeskaAppTracking!;
        var links = new List<string>();
        front.DeepLinkEventReceived += link => links.Add(link.ToString());
        // The bridge finds its receiver by object name and method name, and the steps that follow
        // give it time to deliver. The missing deferred flag becomes false.
        DeviceBridge.Instance.SendMessage(
            front.SceneObject.Name,
            nameof(front.AndroidAppTrackingOnDeepLinkEvent),
            "{\"deepLink\":\"marrowick://map\"}");
        Step(2);
        Assert.Equal(
            ["#Kordo.VeskaAppTracking.DeepLinkEvent{\"DeepLink\":\"marrowick://map\",\"IsDeferred\":false}"], links);
    }

    [Fact]
    public void Marketing_writes_events_and_reads_messages()
    {
        Step();
        var front = (AndroidMarketing)VudUDI.Instance.VeskaMarketing!;
        front.LogEvent("private");
        AllowTargeting();
        front.LogEvent("Sale", new Dictionary<string, object?>());
        front.SetUserAttribute("colours", ["red", "blue"]);
        // The event sent before targeting was allowed is missing, and setting the attribute writes
        // no marketing line.
        Assert.Equal(["Marketing event Sale {}"], m_Log.Where(static line => line.StartsWith("Marketing")));
        Assert.False(front.IsCrossPromoLogicAvailable("map"));
        Assert.Null(front.CrossPromoLogic("map"));

        InAppMessage? shown = null;
        DynamicLinkEvent? opened = null;
        front.InAppMessageShow += message => shown = message;
        front.DynamicLinkEventReceived += link => opened = link;
        front.AndroidMarketingOnInAppMessageShow("{\"message\":\"Hello\",\"extra\":{\"n\":3}}");
        front.AndroidMarketingOnDynamicLinkEvent("{\"error\":{\"t\":\"IOException\",\"m\":\"lost\"}}");
        // Extra values arrive as text, so the number 3 becomes "3".
        Assert.Equal("3", shown!.Extra["n"]);
        // The type and message of the error are joined into one text. The link object exists even
        // without a link, with a null address and an empty query.
        Assert.Equal("IOException: lost", opened!.Error!.Message);
        Assert.Null(opened.LaunchLink!.FullUrl);
        Assert.Empty(opened.LaunchLink.Query);
    }

    private static void AllowTargeting() => Runtime.Preferences.SetInteger("targetedMarketing", 1);
}

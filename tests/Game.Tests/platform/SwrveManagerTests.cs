/*
 * Checks what follows an in-app message: the link it leaves behind, and the places that ask for
 * messages on the map. Both tests let frames pass after a request, because the work is finished in
 * later steps, and then read the browser or the log.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class SwrveManagerTests : GameTest
{
    private static SwrveManager Manager => SwrveManager.Instance;

    [Fact]
    public void The_link_of_a_message_opens_once_when_that_has_gone()
    {
        Step(3);
        var shown = 0;
        Manager.OnAppMessageDismiss += () => shown++;
        Manager.SetPlayerId("ann,1");
        Manager.SetPendingInAppMessageDeepLink("https://example.org/{player_id}?on={install_id}");
        Manager.OnAppMessageDismissEvent();
        Assert.Equal(1, shown);
        // Dismissal informs the listener at once, but the page opens in a later step.
        Assert.Null(Host.Browser.LastPage);
        Step(10);

        var id = VeskaAnalyticsManager.Instance.GetAnalyticsDeviceId();
        // The comma in the player id has become an underscore, and both placeholders are filled
        // in.
        Assert.Equal($"https://example.org/ann_1?on={id}", Host.Browser.LastPage!.ToString());
        // An empty link is accepted and does not hinder the next one.
        Manager.CheckForPendingDeepLink("");
        Manager.CheckForPendingDeepLink("https://example.org/2");
        Step(10);
        Assert.Equal("https://example.org/2", Host.Browser.LastPage.ToString());
    }

    [Fact]
    public void Each_place_with_messages_is_told_once_when_its_turn_comes()
    {
        var places = new List<string>();
        Log.Book.Written += (_, text) => places.Add(text);
        Step(3);
        Runtime.Preferences.SetInteger("targetedMarketing", 1);
        var content = SwrveMapContentManager.Instance;
        foreach (var place in new[] { "SmartMap.AfterLevel", "MapSmart.Login", "SmartMap.AfterLevel" })
            content.QueuePlacementEvent(place);
        for (var turn = 0; turn < 2; turn++)
        {
            content.ShowSwrveModals(new MapQContent_SwrveModals());
            Step(10);
        }
        // The places come in the order they were queued, and the repeated name adds no line within
        // the two turns.
        Assert.Equal(
            ["Message placement SmartMap.AfterLevel", "Message placement MapSmart.Login"],
            places.Where(static line => line.StartsWith("Message")));
    }
}

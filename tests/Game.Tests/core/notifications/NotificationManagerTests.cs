/*
 * Checks the notification switch, the choice of a push message's text and the delivery of local
 * notifications. The host runs on m_Time, so a notification comes due only when a test advances
 * that clock and then steps the host. NotificationManager and MobileNotificationWrapper share one
 * schedule, in which an id stands for one notification.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class NotificationManagerTests : GameTest
{
    /// <summary>
    /// Field initializers run before the base constructor, so Options has this clock to give even
    /// if it is called from there.
    /// </summary>
    private readonly DrivenTime m_Time = new();

    private static NotificationManager Manager => NotificationManager.Instance;

    protected override HostOptions Options() => new()
    {
        Time = m_Time,
        Assemblies = [typeof(GameScenes).Assembly],
        StartHooks = StartHooks.InOrder,
    };

    [Fact]
    public void The_player_switches_notifications_off_and_on_again()
    {
        Assert.False(Manager.NotificationsAllowedAndEnabled);
        foreach (var wanted in (bool[])[true, false, true])
        {
            Manager.SetNotificationsEnabled(wanted);
            Assert.Equal(wanted, Manager.NotificationsAllowedAndEnabled);
            // The choice is also kept in the preferences, as 1 or 0.
            Assert.Equal(wanted ? 1 : 0, Runtime.Preferences.GetInteger("NotificationEnabled"));
        }
    }

    /// <summary>
    /// A key that is present wins even when empty: the third case takes the empty alert, passes
    /// over "text" and ends at the body given to the constructor.
    /// </summary>
    [Theory]
    [InlineData("alert", "text", "alert")]
    [InlineData(null, "text", "text")]
    [InlineData("", "text", "body")]
    [InlineData(null, null, "body")]
    public void A_message_says_what_its_sender_put_first(string? alert, string? text, string expected)
    {
        var data = new Dictionary<string, string>();
        if (alert is not null)
            data["alert"] = alert;
        if (text is not null)
            data["text"] = text;
        Assert.Equal(expected, new PushMessage(data, "title", "body").Text);
    }

    [Fact]
    public void A_notification_comes_at_its_time_and_brings_back_what_its_sender_gave_it()
    {
        var wrapper = MobileNotificationWrapper.Instance;
        var row = new List<string>();
        wrapper.OnNotificationClicked += n => row.Add($"{n.id} {string.Join('+', n.userData)}");
        // The arguments are the delay in seconds, title, text and id. The id 3 is used again
        // below, so this one never comes after one second.
        Manager.ScheduleLocalNotification(1, "Energy", "half full", 3);
        // Replaces the earlier one.
        wrapper.ScheduleNotification(
            2, "Energy", "full", 3, new Dictionary<string, string> { ["link"] = "marrowick://play", ["a"] = "b" });
        // First after one second and then every second, which is why 4 appears twice in the row.
        Manager.ScheduleLocalNotificationRepeating(1, 1, "Tea", "is ready", 4);
        Manager.ScheduleLocalNotification(1, "Cancelled", "", 5);
        Manager.CancelLocalNotification(5);
        Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        Host.Send(new PlatformEvent(PlatformEventKind.FocusLost));
        for (var second = 0; second < 2; second++)
        {
            m_Time.Advance(1);
            Step();
        }
        // After one second only 4 is due, after two seconds 3 and then 4. The space after 4
        // remains because it carries no data.
        Assert.Equal(["4 ", "3 [link, marrowick://play]+[a, b]", "4 "], row);
    }
}

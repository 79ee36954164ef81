/*
 * Checks HelpshiftManager through the calls that reach the device. The constructor registers
 * recording functions before the first Step, and m_Calls gathers each name with its arguments.
 * AssertCalls compares the record and then clears it, so each check covers only what happened
 * since the one before. Answers about the unread count are handed to the manager directly.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class HelpshiftManagerTests : GameTest
{
    private readonly List<string> m_Calls = [];

    public HelpshiftManagerTests()
    {
        DeviceBridge.Instance.Classes[AndroidCustomerSupport.UtilityClass] = () =>
        {
            var util = new DeviceObject();
            foreach (var name in new[] { "login", "logout", "queryNotificationCount", "setMetadata", "showFAQs" })
            {
                util[name] = arguments =>
                {
                    m_Calls.Add(string.Join(' ', [name, .. arguments.Skip(1)]));
                    return null;
                };
            }
            return util;
        };
        Step();
    }

    private static HelpshiftManager Manager => HelpshiftManager.Instance;

    [Fact]
    public void One_question_is_under_way_and_a_lost_one_is_given_up()
    {
        Manager.RequestUnreadMessageCount();
        AssertCalls("queryNotificationCount");
        // Even a null answer ends the question under way, so the next request goes out, but the
        // one after it is held back.
        Manager.UpdateNotificationCount(null);
        Manager.RequestUnreadMessageCount();
        Manager.RequestUnreadMessageCount();
        AssertCalls("queryNotificationCount");
        // After 31 seconds of frames without an answer, the open question no longer blocks a new
        // one.
        Step(31 * Clock.FrameRate);
        Manager.RequestUnreadMessageCount();
        AssertCalls("queryNotificationCount");
    }

    [Fact]
    public void The_badge_shows_the_last_count_that_is_known()
    {
        var badge = SceneObject.Draft("Help", null, new CanvasTransform()).AddComponent<UpdateHelpshiftBadge>();
        badge.m_Badge = SceneObject.Draft("Badge", badge.SceneObject, new CanvasTransform());
        badge.m_BadgeText = SceneObject.Draft("Count", badge.m_Badge, new CanvasTransform()).AddComponent<Label>();
        Load(new Engine.Tests.TestScene("Settings", () => [badge.SceneObject]));
        Step();
        Assert.False(badge.m_Badge.IsActive);
        Manager.UpdateNotificationCount(new QueryNotificationCountEvent(12, null));
        // A count that comes with an error is ignored, so the badge keeps its 12. The same 0
        // without an error hides the badge and empties its text.
        Manager.UpdateNotificationCount(new QueryNotificationCountEvent(0, new IOException()));
        Assert.Equal((true, "12"), (badge.m_Badge.IsActive, badge.m_BadgeText.Text));
        Manager.UpdateNotificationCount(new QueryNotificationCountEvent(0, null));
        Assert.Equal((false, ""), (badge.m_Badge.IsActive, badge.m_BadgeText.Text));
    }

    [Fact]
    public void The_help_desk_knows_the_player_of_the_last_login()
    {
        m_Calls.Clear();
        // The repeated "ann" causes no call, the change to "bob" logs out first, and the empty id
        // only logs out.
        foreach (var id in new[] { "ann", "ann", "bob", "" })
            Manager.SetPlayerId(id);
        AssertCalls(
            """login {"VCC_LOGIN_INFO_USERID":"ann"}""",
            "logout",
            """login {"VCC_LOGIN_INFO_USERID":"bob"}""",
            "logout");
    }

    /// <summary>
    /// The amount spent sets both the user type and the tier: 0 gives unpaid and tier0, 50 gives
    /// paid and tier2.
    /// </summary>
    [Theory]
    [InlineData(0, "unpaid", "tier0")]
    [InlineData(50, "paid", "tier2")]
    [InlineData(25000, "paid", "tier7")]
    public void The_help_opens_with_what_is_known_about_the_player(float spent, string type, string tier)
    {
        ExpectErrors("MISSING CONFIG");
        Town.Build("1.1.1");
        Town.Play("");
        PlayerDataController.Instance.Player!.Ltv = spent;
        Manager.SetPlayerId("abc,123");
        m_Calls.Clear();
        Manager.ShowFaq("");
        // The metadata go first and the help page second, so the tags are known before the page
        // opens.
        Assert.Equal(2, m_Calls.Count);
        Assert.Contains($"\"{tier}\"]", m_Calls[0]);
        // The recorded call begins with the function's name and a space, which are cut off to
        // leave the JSON.
        var options = Json.ParseObject(m_Calls[1]["showFAQs ".Length..])!;
        Assert.Equal(12, options.Count);
        Assert.Equal((type, "p", "yes"), (options["usertype"], options["username"], options["requireEmail"]));
        // Only the part of the player id after the comma ends up in the portal address.
        Assert.EndsWith("=123", (string)options["cs_portal"]!);
    }

    private void AssertCalls(params string[] calls)
    {
        Assert.Equal(calls, m_Calls);
        m_Calls.Clear();
    }
}

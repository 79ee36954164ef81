/*
 * Checks consent, identity and profile values of the central services. Consent arrives as JSON
 * through Front, the module below the manager, and the tests compare the manager's state, its
 * popup or the log. The module is ready after the first steps, so the first test also asks before
 * then.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class VeskaCentralServicesManagerTests : GameTest
{
    private static VeskaCentralServicesManager Manager => VeskaCentralServicesManager.Instance;

    private static NativeVeskaCentralServices Front =>
        (NativeVeskaCentralServices)VudUDI.Instance.VeskaCentralServices!;

    [Fact]
    public void Only_where_a_law_applies_does_a_missing_consent_count()
    {
        // Before the module starts, the manager answers with defaults, and the account request
        // fails at once through its callback.
        Assert.True(Manager.IsPersonalizationAccepted);
        Assert.Equal("", Manager.FormatIdentityPin());
        AccountStatus? told = null;
        Manager.RequestAccountOperation(AccountAction.DELETE, status => told = status);
        Assert.Equal(AccountStatus.ErrorCode.ErrorInternal, told?.Code);

        Step(3);
        Assert.False(Manager.IsPersonalizationAccepted);
        // No law has been reported yet, so both consent flags are true although personalisation
        // itself is not accepted.
        Assert.True(Manager.m_GdprPersonalizationAccepted && Manager.m_GdprNoticeAccepted);
        Assert.True(Manager.IsTargettedMarketingEnabled);
        Assert.Matches("^PIN: [0-9]{8}$", Manager.FormatIdentityPin());
        Assert.Equal(-1, Manager.GetAndroidDeviceTier());

        var updates = 0;
        Manager.OnConsentUpdateReceived += () => updates++;
        LocalSaveManager.Instance.SetPlayerId("ann");
        // The message says that the law applies but not whether personalisation is accepted, which
        // now counts as refusal. The update also passes on the saved player id.
        Front.OnConsentUpdate("""{"doesGDPRApply":true,"noticeAccepted":true,"underAge":true}""");
        Assert.Equal((1, true, false), (updates, Manager.IsUnderage, Manager.m_GdprPersonalizationAccepted));
        Assert.Equal("ann", VeskaVudUdiManager.Instance.m_PlayerId);
    }

    [Fact]
    public void A_player_who_refuses_the_notice_is_told_each_time()
    {
        Load(new Engine.Tests.TestScene("landing"));
        Step(3);
        for (var i = 0; i < 2; i++)
        {
            // The notice is not mentioned and so counts as refused. A second identical message
            // opens the popup again.
            Front.OnConsentUpdate("""{"doesGDPRApply":true}""");
            Step(30);
            Assert.Equal("DEBUG: GDPR", TestPopups.ShownTitle);
            TestPopups.Tap("OK");
            Assert.Equal("", TestPopups.ShownTitle);
        }
    }

    [Fact]
    public void Profile_values_are_sent_for_a_known_player_who_allows_it()
    {
        ExpectErrors("MISSING CONFIG");
        var log = new List<string>();
        Log.Book.Written += (_, text) => log.Add(text);
        Town.Build("1.1.1");
        Step(3);
        Runtime.Preferences.SetInteger("targetedMarketing", 1);
        VeskaVudUdiManager.Instance.m_PlayerId = "ann";
        Manager.SetProfileServiceValue("SC_BAL", 1);
        StaticConfigController.Instance.SetOverrides(
            Rows.Read(StaticConfig.ParseOverrides, "{'constants':[{'id':'veskaTundrelEventsEnabled', 'value':true}]}"));
        Manager.SetProfileServiceMapValue("Stars", "3.1.7", 2);
        Runtime.Preferences.SetInteger("targetedMarketing", 0);
        Manager.SetProfileServiceValue("SC_BAL", 3);
        // The first value comes before the constant enables sending, the last after targeting is
        // withdrawn; the one between them is written.
        Assert.Equal(["Profile value Stars map 3.1.7 int 2 "], log.Where(line => line.StartsWith("Profile")));
    }
}

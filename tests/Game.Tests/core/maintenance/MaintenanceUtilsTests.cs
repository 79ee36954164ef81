/*
 * Checks when the maintenance notice blocks the game and when the announcement of a coming
 * maintenance pops up. The notice depends on the server time and a stored MaintenanceWindow. The
 * announcement depends on configured constants, the loaded scene and what was announced before.
 * Times are in UTC.
 */
namespace Marrowick.Game.Tests;

public class MaintenanceUtilsTests : GameTest
{
    /// <summary>
    /// The UTC kind matters: DateTimeOffset would read an unspecified kind as local time and shift
    /// the minutes under test.
    /// </summary>
    private static readonly DateTime s_Start = new(2026, 6, 1, 10, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// The start belongs to the maintenance and the end does not: with an hour from 10:00, minute
    /// 59 still shows the notice and minute 60 no longer does.
    /// </summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    [InlineData(59, true)]
    [InlineData(60, false)]
    public void The_notice_lasts_as_long_as_the_maintenance(int minute, bool isShown)
    {
        // Without a configuration, the stored announcement is used.
        new MaintenanceWindow(s_Start.AddHours(-2), s_Start, s_Start.AddHours(1)).Store();
        var now = new DateTimeOffset(s_Start.AddMinutes(minute));
        ServerTimeController.Instance.SetServerTime(now.ToUnixTimeMilliseconds());
        Assert.Equal(isShown, MaintenanceUtils.ShouldShowMaintenanceModal());
        Assert.Equal(isShown, MaintenanceUtils.ShowMaintenanceModalIfNeeded());
    }

    [Fact]
    public void The_announcement_comes_once_for_each_schedule_and_only_on_the_map()
    {
        ExpectErrors("MISSING CONFIG");
        Configure("10:00");
        MaintenanceUtils.ShowScheduledMaintenanceModalIfNeeded();
        Load(new Engine.Tests.TestScene("Map"));
        Assert.False(IsAnnounced());
        // The test does not ask again after the map has loaded; the popup comes only after some
        // steps.
        Step(60);
        Assert.True(IsAnnounced());
        MaintenanceUtils.ShowScheduledMaintenanceModalIfNeeded();
        Step();
        Assert.False(IsAnnounced());
        // Moving the start by one minute makes this another schedule, so it is announced although
        // the last one already was.
        Configure("10:01");
        MaintenanceUtils.ShowScheduledMaintenanceModalIfNeeded();
        Step();
        Assert.True(IsAnnounced());
    }

    private static void Configure(string start) =>
        Town.Build(
            "1.1.1", $"'constants':[{Row("Display", "08:00")}, {Row("Start", start)}, {Row("End", "12:00")}]");

    private static string Row(string name, string time) =>
        $"{{'id':'maintenanceModel{name}DateTime', 'stringValue':'2026-06-01T{time}:00Z'}}";

    /// <summary>Returns whether the popup was shown, and closes it.</summary>
    private static bool IsAnnounced()
    {
        // An empty title means that no popup is open.
        if (TestPopups.ShownTitle.Length == 0)
            return false;
        TestPopups.Tap("OK");
        return true;
    }
}

namespace Marrowick.Game.Tests;

public class MaintenanceUtilsTests : GameTest
{
    private static readonly DateTime s_Start = new(2026, 6, 1, 10, 0, 0, DateTimeKind.Utc);

    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    [InlineData(59, true)]
    [InlineData(60, false)]
    public void The_notice_lasts_as_long_as_the_maintenance(int minute, bool isShown)
    {
        // The configuration is not there yet: what was stored with the announcement counts.
        new MaintenanceWindow(s_Start.AddHours(-2), s_Start, s_Start.AddHours(1)).Store();
        var now = new DateTimeOffset(s_Start.AddMinutes(minute));
        ServerTimeController.Instance.SetServerTime(now.ToUnixTimeMilliseconds());
        Assert.Equal(isShown, MaintenanceUtils.ShouldShowMaintenanceModal());
        Assert.Equal(isShown, MaintenanceUtils.ShowMaintenanceModalIfNeeded());
    }
}

/*
 * Claims each free reward that the dashboard shows as reached and not yet collected, then collects
 * what an ended episode has left over, if there is one.
 */
namespace Marrowick.Server.Tests;

internal static class EpisodeHabits
{
    [Habit]
    public static void TakeRewards(Turn turn)
    {
        var menu = DashboardCalls.Show(turn);
        foreach (var node in menu.FreeCurrencyMeter)
        {
            if (!node.IsCollected && node.Threshold <= menu.Currency)
                DashboardCalls.Claim(turn, new(node.Threshold, Paid: false, SmPlus: false));
        }
        if (menu.ExpiredEpisodeWithUnviewedOutro is { } ended)
            DashboardCalls.CollectLeftOver(turn, new(ended));
    }
}

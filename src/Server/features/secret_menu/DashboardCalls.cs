namespace Marrowick.Server;

/// <summary>How the player stands with the episode. There is none yet.</summary>
internal static class DashboardCalls
{
    [Unbuilt("days")]
    [Call("game/dashboard")]
    public static object Show(Turn turn) => new
    {
        TotalCurrencyCollected = 0, PaidUnlocked = false, SmpUnlocked = false, ShowModal = false,
    };
}

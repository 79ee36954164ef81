namespace Marrowick.Game;

/// <summary>Knows what the server offers the player today.</summary>
[Unbuilt("days")]
public sealed class DashboardManager : ASingleton<DashboardManager>
{
    /// <param name="force">Asks the server again.</param>
    public void GetDashboardData(Action<bool, DashboardEpisodeCurrencyMeterResponse?>? onComplete, bool force) =>
        InvokeUtils.ProtectedInvoke(onComplete, false, null);
}

namespace Marrowick.Game;

/// <summary>Rewards that come in daily parts. The server has none yet.</summary>
[Unbuilt("days")]
public sealed class DailyDripManager : ASingleton<DailyDripManager>
{
    public DailyDripStatus? ActiveDailyDrip { get; private set; }

    /// <summary>Null leaves either as it is.</summary>
    public void UpdateDailyDripStatus(DailyDripStatus[]? dailyDripStatus, GlobalStoreTile[]? autoPopStoreTiles)
    {
        if (dailyDripStatus is not null)
            ActiveDailyDrip = dailyDripStatus.FirstOrDefault();
    }
}

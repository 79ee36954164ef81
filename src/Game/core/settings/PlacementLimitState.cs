namespace Marrowick.Game;

/// <summary>Counts how often content under one limit was shown.</summary>
public sealed class PlacementLimitState
{
    public DateTime lastShownTime;
    public long numTimesShownToday;
    public long numTimesShownEver;
}

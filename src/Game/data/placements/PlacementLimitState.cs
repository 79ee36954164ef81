namespace Marrowick.Game;

/// <summary>What the player has seen under one <see cref="PlacementLimit"/>. It is stored in the save file.</summary>
public sealed class PlacementLimitState
{
    public DateTime lastShownTime;
    public long numTimesShownToday;
    public long numTimesShownEver;
}

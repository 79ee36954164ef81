/*
 * Derives a capped share and the missing rest from an amount and its goal: 30 of 40 gives 0.75 and
 * 10, 50 of 40 gives 1 and 0.
 */
namespace Marrowick.Game;

/// <summary>Progress towards a maximum.</summary>
public sealed class ProgressUnit(float totalProgress, float maxProgress)
{
    public readonly float totalProgress = totalProgress;
    public readonly float maxProgress = maxProgress;

    /// <summary>Returns 0 to 1.</summary>
    public float GetPercentage() => maxProgress > 0 ? Math.Min(totalProgress / maxProgress, 1) : 0;

    public float GetAmountNeeded() => Math.Max(maxProgress - totalProgress, 0);
}

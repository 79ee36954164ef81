namespace Marrowick.Game;

/// <summary>Knows which progress with the goals of the day the player has not been told of. There are none yet.</summary>
[Unbuilt("days")]
public sealed class DailyGoalProgressTracker
{
    public Progress CurrentProgress => default;

    public bool HasUnviewedProgress() => false;

    public void MarkCurrentProgressAsViewed() { }

    /// <param name="goalExpiry">Stands for the set.</param>
    public readonly record struct Progress(DateTime goalExpiry, int goalIndex, int amount);
}

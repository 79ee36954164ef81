namespace Marrowick.Server;

/// <summary>Features and rewards that come with progress in the story.</summary>
internal sealed record LadderTable(LadderTable.Step[] Ladder)
{
    private const string Start = "start";

    /// <summary>Level after which the feature unlocks; null if it is unlocked from the start or never.</summary>
    public LevelPath? FindOpening(int feature) =>
        Array.Find(Ladder, step => step.Unlocks.Contains(feature))?.After is { } after and not Start
            ? LevelPath.Parse(after) : null;

    /// <param name="After">"start", or the level whose first star triggers the step.</param>
    internal sealed record Step(string After)
    {
        /// <summary>Ids of features to unlock.</summary>
        public int[] Unlocks { get; init; } = [];

        /// <summary>Rewards that are given once.</summary>
        public int[] RewardIds { get; init; } = [];

        public bool IsDue(LevelPath? reached) =>
            After == Start || reached is not null && LevelPath.Parse(After).CompareTo(reached) <= 0;
    }
}

namespace Marrowick.Server;

/// <summary>What the player gets on his way through the story.</summary>
internal sealed record LadderTable(LadderTable.Step[] Ladder)
{
    private const string Start = "start";

    /// <summary>The level after which a feature opens; null for one that is there from the start, or never.</summary>
    public LevelPath? FindOpening(int feature) =>
        Array.Find(Ladder, step => step.Unlocks.Contains(feature))?.After is { } after and not Start
            ? LevelPath.Parse(after) : null;

    /// <param name="After">"start", or the level after whose first star the step is due.</param>
    internal sealed record Step(string After)
    {
        /// <summary>Features that open.</summary>
        public int[] Unlocks { get; init; } = [];

        /// <summary>Given once.</summary>
        public int[] RewardIds { get; init; } = [];

        public bool IsDue(LevelPath? reached) =>
            After == Start || reached is not null && LevelPath.Parse(After).CompareTo(reached) <= 0;
    }
}

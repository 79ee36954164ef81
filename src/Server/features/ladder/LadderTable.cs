namespace Marrowick.Server;

/// <summary>What the player gets on his way through the story.</summary>
internal sealed record LadderTable(LadderTable.Step[] Ladder)
{
    /// <param name="After">"start", or the level after whose first star the step is due.</param>
    internal sealed record Step(string After)
    {
        /// <summary>Features that open.</summary>
        public int[] Unlocks { get; init; } = [];

        /// <summary>Given once.</summary>
        public int[] RewardIds { get; init; } = [];

        public bool IsDue(LevelPath? reached) =>
            After == "start" || reached is not null && LevelPath.Parse(After).CompareTo(reached) <= 0;
    }
}

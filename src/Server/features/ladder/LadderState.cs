namespace Marrowick.Server;

[Saved("ladder")]
internal sealed class LadderState
{
    /// <summary>The ids of the rewards that the player has had.</summary>
    public List<int> RewardsGiven { get; set; } = [];

    /// <summary>A prepared player counts as having passed this level, even if it does not exist yet.</summary>
    public LevelPath? PreparedUpTo { get; set; }
}

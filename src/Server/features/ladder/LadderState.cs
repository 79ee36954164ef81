namespace Marrowick.Server;

[Saved("ladder")]
internal sealed class LadderState
{
    /// <summary>Ids of rewards that were given.</summary>
    public List<int> RewardsGiven { get; set; } = [];

    /// <summary>
    /// Level up to which a prepared player counts as having passed everything. It need not exist yet.
    /// </summary>
    public LevelPath? PreparedUpTo { get; set; }
}

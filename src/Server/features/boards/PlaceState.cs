namespace Marrowick.Server;

/// <summary>What a player has reached in contests.</summary>
[Saved("places")]
internal sealed class PlaceState
{
    /// <summary>Final places, by the ids of runs.</summary>
    public Dictionary<int, int> Ranks { get; set; } = [];

    /// <summary>Ids of the last runs in which he had the least score for a streak.</summary>
    public List<int> Reached { get; set; } = [];
}

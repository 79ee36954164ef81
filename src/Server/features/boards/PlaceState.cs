namespace Marrowick.Server;

/// <summary>A player's results in contests.</summary>
[Saved("places")]
internal sealed class PlaceState
{
    /// <summary>Final ranks by run id.</summary>
    public Dictionary<int, int> Ranks { get; set; } = [];

    /// <summary>Ids of recent runs in which the player reached the minimum score for a streak.</summary>
    public List<int> Reached { get; set; } = [];
}

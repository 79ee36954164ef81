namespace Marrowick.Server;

[Saved("collections")]
internal sealed class CollectionState
{
    /// <summary>Ids of drawn entries by collection id.</summary>
    public Dictionary<int, List<int>> Drawn { get; set; } = [];

    /// <summary>Number of free rolls by collection id. They do not raise the price.</summary>
    public Dictionary<int, int> FreeRolls { get; set; } = [];
}

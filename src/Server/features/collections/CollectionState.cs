namespace Marrowick.Server;

[Saved("collections")]
internal sealed class CollectionState
{
    /// <summary>What the player has drawn from each collection, by the ids of its entries.</summary>
    public Dictionary<int, List<int>> Drawn { get; set; } = [];
}

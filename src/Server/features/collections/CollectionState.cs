namespace Marrowick.Server;

[Saved("collections")]
internal sealed class CollectionState
{
    /// <summary>Ids of drawn entries by collection id.</summary>
    public Dictionary<int, List<int>> Drawn { get; set; } = [];
}

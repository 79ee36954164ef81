namespace Marrowick.Server;

[Saved("viewed")]
internal sealed class ViewedState
{
    /// <summary>Ids by type, from oldest to newest.</summary>
    public Dictionary<string, List<int>> Items { get; set; } = [];
}

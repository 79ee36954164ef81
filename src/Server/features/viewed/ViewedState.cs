namespace Marrowick.Server;

[Saved("viewed")]
internal sealed class ViewedState
{
    /// <summary>By type, ids from the oldest to the newest.</summary>
    public Dictionary<string, List<int>> Items { get; set; } = [];
}

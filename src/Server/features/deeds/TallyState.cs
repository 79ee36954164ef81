namespace Marrowick.Server;

[Saved("tallies")]
internal sealed class TallyState
{
    /// <summary>By what was done.</summary>
    public Dictionary<string, long> Counts { get; set; } = [];
}

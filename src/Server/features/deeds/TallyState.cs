/*
 * Stores the totals that Tallies updates; an absent name counts as zero.
 */
namespace Marrowick.Server;

[Saved("tallies")]
internal sealed class TallyState
{
    /// <summary>Counts by name.</summary>
    public Dictionary<string, long> Counts { get; set; } = [];
}

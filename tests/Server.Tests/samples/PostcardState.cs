/*
 * Holds the postcard data that Postcards keeps for each player and once for everybody.
 */
namespace Marrowick.Server.Tests;

[Saved("postcards")]
internal sealed class PostcardState
{
    public List<string> Sent { get; set; } = [];

    public int Payments { get; set; }

    public Stamp[] Stamps { get; set; } = [];

    internal sealed record Stamp(int Id, string Motif, int[] Colors, string? Owner);
}

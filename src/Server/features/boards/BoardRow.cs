using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>One place of a leaderboard, as the game shows it.</summary>
internal sealed record BoardRow(int Rank, int Score, BoardRow.Somebody Player)
{
    [JsonIgnore]
    public bool IsOwn { get; init; }

    /// <param name="Id">That of the player who asks, or else the name: the ids of others are nobody's business.</param>
    /// <param name="SmpTag">While one of these tags is on, he is marked as the owner of a premium pass.</param>
    internal sealed record Somebody(string Id, string DisplayName, int MementoId, int Streak, string[] SmpTag);
}

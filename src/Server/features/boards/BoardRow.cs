using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Row of a leaderboard.</summary>
internal sealed record BoardRow(int Rank, int Score, BoardRow.Somebody Player)
{
    [JsonIgnore]
    public bool IsOwn { get; init; }

    /// <param name="Id">Id of the requesting player; for others their name, since ids are not published.</param>
    /// <param name="SmpTag">
    /// Dated tags. While one of them is active, the player is marked as the owner of a premium pass.
    /// </param>
    internal sealed record Somebody(string Id, string DisplayName, int MementoId, int Streak, string[] SmpTag);
}

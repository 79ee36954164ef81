namespace Marrowick.Server;

[Saved("teamLeagues")]
internal sealed class TeamLeagueState
{
    /// <summary>By team.</summary>
    public Dictionary<string, string> Leagues { get; set; } = [];
}

namespace Marrowick.Server;

[Saved("teamLeagues")]
internal sealed class TeamLeagueState
{
    /// <summary>Leagues by team id.</summary>
    public Dictionary<string, string> Leagues { get; set; } = [];
}

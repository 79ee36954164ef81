/*
 * Keeps two separate records: TeamState holds the player's team, and the shared TeamLeagueState
 * maps each team to one league. Show joins them by team id. Neither depends on the other when it
 * is changed, so a team can enter a league without members, and stays in it when a player leaves.
 */
namespace Marrowick.Server;

/// <summary>
/// Puts a developer's player into a team, and the team into a league. The game does not use them yet.
/// </summary>
internal static class TeamCheats
{
    /// <summary>
    /// The refusal text in Check repeats this number, so change both together.
    /// </summary>
    private const int LongestId = 32;

    [Call("cheats/player/team")]
    public static StatusAnswer Show(Turn turn)
    {
        var team = turn.State<TeamState>().Id;
        var league = turn.SharedState<TeamLeagueState>().Leagues.GetValueOrDefault(team);
        // The team's single league is listed under each event that is on. Distinct is needed
        // because ToDictionary throws on a repeated key: runs with ids 4, 4 and 9 give two
        // entries.
        return new StatusAnswer(
            team == "" ? null : team,
            league is null
                ? []
                : Events.FindAll(turn).Where(static run => run.IsOn).Select(static run => run.Run.Id).Distinct()
                    .ToDictionary(static id => id, _ => league));
    }

    [Call("cheats/team/player/add")]
    public static void Join(Turn turn, PlayerRequest request)
    {
        CheckPlayer(turn, request);
        // Replaces a previous team without asking, so moving needs no Leave first.
        turn.State<TeamState>().Id = Check(request.TeamId);
    }

    [Call("cheats/team/player/remove")]
    public static void Leave(Turn turn, PlayerRequest request)
    {
        CheckPlayer(turn, request);
        var state = turn.State<TeamState>();
        if (state.Id != Check(request.TeamId))
            throw new RefusedException("the player is not in this team");
        state.Id = "";
    }

    /// <summary>
    /// Both ids are checked before the entry is written, so a refused one changes nothing. A team
    /// that already has a league is moved to the new one.
    /// </summary>
    [Call("cheats/team/league/add")]
    public static void Enter(Turn turn, LeagueRequest request) =>
        turn.SharedState<TeamLeagueState>().Leagues[Check(request.TeamId)] = Check(request.LeagueId);

    [Call("cheats/team/league/remove")]
    public static void Withdraw(Turn turn, LeagueRequest request)
    {
        var leagues = turn.SharedState<TeamLeagueState>().Leagues;
        // A team without a league yields null, which equals no checked id, so it is refused as
        // well.
        if (leagues.GetValueOrDefault(Check(request.TeamId)) != Check(request.LeagueId))
            throw new RefusedException("the team is not in this league");
        leagues.Remove(request.TeamId);
    }

    private static void CheckPlayer(Turn turn, PlayerRequest request)
    {
        // TeamState comes from the turn and not from PlayerId, so without this test a call that
        // names another player would change the caller's own team.
        if (request.PlayerId != turn.PlayerId)
            throw new RefusedException("somebody else chooses his team himself");
    }

    /// <summary>
    /// Returns the id unchanged, so it can wrap an id inside an expression. The lower bound is
    /// needed because All is true for an empty text.
    /// </summary>
    private static string Check(string id) =>
        id.Length is > 0 and <= LongestId && id.All(char.IsAsciiLetterOrDigit)
            ? id
            : throw new RefusedException("ids of teams and leagues are 1 to 32 letters and digits");

    /// <param name="EventLeagues">Leagues by id of a running event.</param>
    internal sealed record StatusAnswer(string? TeamId, Dictionary<int, string> EventLeagues);

    internal sealed record PlayerRequest(string PlayerId, string TeamId);

    internal sealed record LeagueRequest(string TeamId, string LeagueId);
}

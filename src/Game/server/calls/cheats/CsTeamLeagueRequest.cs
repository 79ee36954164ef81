/*
 * Posts a team id and a league id to either the add or the remove endpoint. The type is not among
 * the parameters, so the path alone tells the server which was meant.
 */
namespace Marrowick.Game;

/// <summary>Adds a team to a league, or removes it.</summary>
public sealed class CsTeamLeagueRequest : HttpRequest
{
    public CsTeamLeagueRequest(
        Type requestType, string teamId, string leagueId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, GetPathForRequestType(requestType), true, onSuccess, onFailure)
    {
        RequestType = requestType;
        TeamId = teamId;
        LeagueId = leagueId;
        RequestParams["teamId"] = teamId;
        RequestParams["leagueId"] = leagueId;
    }

    public enum Type
    {
        AddToLeague,
        RemoveFromLeague,
    }

    public Type RequestType { get; }

    public string TeamId { get; }

    public string LeagueId { get; }

    /// <summary>
    /// Evaluated before the base constructor runs, so it can't use instance members. A new enum
    /// member needs its own path here, or constructing the request throws.
    /// </summary>
    private static string GetPathForRequestType(Type requestType) => requestType switch
    {
        Type.AddToLeague => "cheats/team/league/add",
        Type.RemoveFromLeague => "cheats/team/league/remove",
        _ => throw new ArgumentException($"Illegal request type '{requestType}'!"),
    };
}

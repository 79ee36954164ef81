/*
 * One class serves two endpoints: the request type picks the path, while the parameters hold the
 * same player and team ids either way. No response type is passed to the base class.
 */
namespace Marrowick.Game;

/// <summary>Adds the player to a team, or removes them from it.</summary>
public sealed class CsPlayerTeamRequest : HttpRequest
{
    public CsPlayerTeamRequest(
        Type requestType, string playerId, string teamId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, GetPathForRequestType(requestType), true, onSuccess, onFailure)
    {
        RequestType = requestType;
        PlayerId = playerId;
        TeamId = teamId;
        RequestParams["playerId"] = playerId;
        RequestParams["teamId"] = teamId;
    }

    public enum Type
    {
        AddToTeam,
        RemoveFromTeam,
    }

    public Type RequestType { get; }

    public string PlayerId { get; }

    public string TeamId { get; }

    /// <summary>
    /// Static because it runs as an argument of the base constructor, before instance members can
    /// be used. A value outside the enum, such as (Type)2, throws there, so no request is built.
    /// </summary>
    private static string GetPathForRequestType(Type requestType) => requestType switch
    {
        Type.AddToTeam => "cheats/team/player/add",
        Type.RemoveFromTeam => "cheats/team/player/remove",
        _ => throw new ArgumentException($"Illegal request type '{requestType}'!"),
    };
}

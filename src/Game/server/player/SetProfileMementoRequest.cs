/*
 * Posts the id of the chosen memento as "mementoId" and keeps it in a field, so that a handler
 * given this request can read what was sent.
 */
namespace Marrowick.Game;

/// <summary>Sets the picture next to the player's name.</summary>
public sealed class SetProfileMementoRequest : HttpRequest
{
    public readonly int ProfileMementoId;

    public SetProfileMementoRequest(int profileMementoId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/player/profile/memento", false, onSuccess, onFailure, typeof(BaseSuccessResponse))
    {
        ProfileMementoId = profileMementoId;
        RequestParams["mementoId"] = profileMementoId;
    }
}

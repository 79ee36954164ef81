/*
 * Asks for the announcements of one location, which is sent as given and also kept on the request
 * so that handlers can read it back.
 */
namespace Marrowick.Game;

public sealed class GetAnnouncementsRequest : HttpRequest
{
    /// <summary>Screen that shows the announcements.</summary>
    public readonly string location;

    public GetAnnouncementsRequest(string location, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/announcements", false, onSuccess, onFailure, typeof(GetAnnouncementsResponse))
    {
        this.location = location;
        RequestParams["location"] = location;
    }
}

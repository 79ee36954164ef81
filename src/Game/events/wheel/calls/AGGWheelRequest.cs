/*
 * Sends the id of one wheel as a POST parameter and keeps it readable, while subclasses supply
 * path and response type.
 */
namespace Marrowick.Game;

public abstract class AGGWheelRequest : HttpRequest
{
    private protected AGGWheelRequest(
        string path, int wheelId, SuccessHandler? onSuccess, FailureHandler? onFailure, Type responseType)
        : base(HttpMethod.kPost, path, false, onSuccess, onFailure, responseType)
    {
        this.wheelId = wheelId;
        RequestParams["gachaWheelId"] = wheelId;
    }

    public int wheelId { get; }
}

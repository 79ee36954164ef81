namespace Marrowick.Game;

/// <summary>Request about one run of an event.</summary>
public abstract class ALTEventRequest : HttpRequest
{
    protected ALTEventRequest(
        string call, int eventInstanceId, bool canFailSilently, SuccessHandler? onSuccess, FailureHandler? onFailure,
        Type responseType)
        : base(HttpMethod.kPost, $"game/event/{call}", canFailSilently, onSuccess, onFailure, responseType)
    {
        this.eventInstanceId = eventInstanceId;
        RequestParams["eventId"] = eventInstanceId;
    }

    public int eventInstanceId { get; }
}

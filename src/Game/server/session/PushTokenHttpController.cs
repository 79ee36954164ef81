namespace Marrowick.Game;

/// <summary>Tells the server by which token messages find this device.</summary>
public sealed class PushTokenHttpController : ASingleton<PushTokenHttpController>
{
    public void IssuePushTokenUpdateRequest(string pushToken)
    {
        var request = new HttpRequest(
            HttpMethod.kPost, "game/player/pushtoken/update", canFailSilently: false, null, null,
            typeof(BaseSuccessResponse));
        request.RequestParams["pushToken"] = pushToken;
        SessionManager.Instance.ApiRequest(request);
    }
}

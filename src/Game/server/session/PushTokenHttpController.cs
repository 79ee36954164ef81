namespace Marrowick.Game;

/// <summary>Sends the device's push token to the server.</summary>
public sealed class PushTokenHttpController : ASingleton<PushTokenHttpController>
{
    public void IssuePushTokenUpdateRequest(string pushToken) =>
        SessionManager.Instance.ApiRequest(new PushTokenUpdateRequest(pushToken, null, null));
}

namespace Marrowick.Game;

/// <summary>Tells the server by which token messages find this device.</summary>
public sealed class PushTokenHttpController : ASingleton<PushTokenHttpController>
{
    public void IssuePushTokenUpdateRequest(string pushToken) =>
        SessionManager.Instance.ApiRequest(new PushTokenUpdateRequest(pushToken, null, null));
}

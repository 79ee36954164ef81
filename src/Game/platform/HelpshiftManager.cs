namespace Marrowick.Game;

/// <summary>The help desk. None is reached from here, so it has no news.</summary>
[Unbuilt("modules")]
public sealed class HelpshiftManager : ASingleton<HelpshiftManager>
{
    public void RequestUnreadMessageCount() { }

    public void RegisterDeviceToken(string registrationId) { }
}

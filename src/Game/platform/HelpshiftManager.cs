namespace Marrowick.Game;

/// <summary>The help desk. None is reached from here, so it has no news.</summary>
[Unbuilt("modules")]
public sealed class HelpshiftManager : ASingleton<HelpshiftManager>
{
    /// <param name="article">What the player asks about, empty for everything.</param>
    public void ShowFaq(string article) { }

    public void RequestUnreadMessageCount() { }

    public void RegisterDeviceToken(string registrationId) { }
}

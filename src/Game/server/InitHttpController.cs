namespace Marrowick.Game;

/// <summary>Opens the talk with the server and keeps its clock. No call goes out yet, so each one fails.</summary>
public sealed class InitHttpController : ASingleton<InitHttpController>
{
    /// <summary>The language that the server was told.</summary>
    public string lang { get; private set; } = "";

    /// <param name="onInitComplete">Whether the server has answered.</param>
    /// <param name="isSync">Only the time is asked for.</param>
    public void RequestInit(Action<bool>? onInitComplete, bool isSync = false)
    {
        lang = LocalSaveManager.Instance.SelectedLanguage;
        InvokeUtils.ProtectedInvoke(onInitComplete, false);
    }
}

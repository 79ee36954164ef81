using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class NotificationManager
{
    private const float SecondsOfToaster = 5;

    private static readonly AssetPath s_ToasterPrefab = new("bundle_common_ui", "NotificationToasterCanvas");

    private ToasterMessage? m_ToasterMessage;
    private string m_ToasterDeeplink = "";

    /// <summary>Shows a message in a banner over the game.</summary>
    /// <param name="deeplink">Where a tap on it leads; empty for nowhere.</param>
    public void ShowMessageInToaster(string msg, string deeplink)
    {
        if (m_ToasterMessage == null)
            m_ToasterMessage = LoadToaster();
        if (m_ToasterMessage == null || msg.Length == 0)
            return;
        m_ToasterDeeplink = deeplink;
        m_ToasterMessage.ShowMessage(msg);
        CancelCalls(nameof(HideToaster));
        CallLater(nameof(HideToaster), SecondsOfToaster);
    }

    private void OnToasterPressed()
    {
        HideToaster();
        if (m_ToasterDeeplink.Length > 0)
            DeepLinkManager.HandleUrl(m_ToasterDeeplink);
    }

    private ToasterMessage? LoadToaster()
    {
        var canvas = DLCController.Instance.AssetLoader.LoadImmediately<SceneObject>(
            s_ToasterPrefab, instantiateIfPrefab: true, failSilently: false);
        if (canvas == null)
            return null;
        var button = canvas.FindBelow<Button>(withInactive: true);
        if (button != null)
            button.Clicked.Add(OnToasterPressed);
        return canvas.FindBelow<ToasterMessage>(withInactive: true);
    }

    private void HideToaster()
    {
        if (m_ToasterMessage != null)
            m_ToasterMessage.Hide();
    }
}

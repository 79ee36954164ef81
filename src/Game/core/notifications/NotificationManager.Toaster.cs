/*
 * Shows one banner at a time, loading its canvas on first use and reusing it afterwards. A message
 * goes into the shared text and link fields first, so a call during loading only replaces what the
 * finished load will show. Showing starts a timed hide, which a change of the scene stack
 * reschedules and a tap brings forward.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class NotificationManager
{
    private const float SecondsOfToaster = 5;

    /// <summary>The same once another window has opened, whose counters would lie over it.</summary>
    private const float SecondsBelowWindow = 2;

    private static readonly AssetPath s_ToasterPrefab = new("bundle_common_ui", "NotificationToasterCanvas");

    private ToasterMessage? m_ToasterMessage;
    private string m_ToasterText = "";
    private string m_ToasterDeeplink = "";
    private bool m_IsLoadingToaster;
    private double m_ToasterTime;

    public bool IsShowingToaster => m_IsLoadingToaster || m_ToasterMessage != null && m_ToasterMessage.IsShown;

    /// <summary>Shows a message in a banner over the game.</summary>
    /// <param name="deeplink">Link to open on a tap; empty for none.</param>
    public void ShowMessageInToaster(string msg, string deeplink)
    {
        if (msg.Length == 0)
            return;
        (m_ToasterText, m_ToasterDeeplink) = (msg, deeplink);
        if (m_ToasterMessage != null)
            ShowToaster(m_ToasterMessage);
        else if (!m_IsLoadingToaster)
        {
            // Set before the call because the asset may arrive immediately, and OnToasterLoaded
            // clears it.
            m_IsLoadingToaster = true;
            DLCController.Instance.AssetLoader.LoadImmediatelyOrAsync<SceneObject>(
                s_ToasterPrefab, (_, canvas) => OnToasterLoaded(canvas), instantiateIfPrefab: true);
        }
    }

    private void ShowToaster(ToasterMessage toaster)
    {
        toaster.ShowMessage(m_ToasterText);
        m_ToasterTime = Runtime.Clock.RealTime;
        HideToasterAfter(SecondsOfToaster);
    }

    private void HideToasterAfter(float seconds)
    {
        // Drops the pending hide first; otherwise the timer of an earlier message would close a
        // new one too soon.
        CancelCalls(nameof(HideToaster));
        CallLater(nameof(HideToaster), seconds);
    }

    private void OnStackModified()
    {
        // Counts the two seconds from when the message appeared: 0.5 seconds in, 1.5 remain; after
        // 3 seconds the delay is 0.
        if (m_ToasterMessage != null && m_ToasterMessage.IsShown)
            HideToasterAfter(Math.Max((float)(m_ToasterTime + SecondsBelowWindow - Runtime.Clock.RealTime), 0));
    }

    private void OnToasterPressed()
    {
        HideToaster();
        if (m_ToasterDeeplink.Length > 0)
            DeepLinkManager.HandleUrl(m_ToasterDeeplink);
    }

    private void OnToasterLoaded(SceneObject? canvas)
    {
        // Cleared even when loading gave no canvas, so that the next message tries again.
        m_IsLoadingToaster = false;
        if (canvas == null)
            return;
        var button = canvas.FindBelow<Button>(withInactive: true);
        if (button != null)
            button.Clicked.Add(OnToasterPressed);
        m_ToasterMessage = canvas.FindBelow<ToasterMessage>(withInactive: true);
        if (m_ToasterMessage != null)
            ShowToaster(m_ToasterMessage);
    }

    private void HideToaster()
    {
        if (m_ToasterMessage != null)
            m_ToasterMessage.Hide();
    }
}

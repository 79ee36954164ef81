using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Window with its own scene, which the close button and the back key close.</summary>
public abstract class PlainWindow : Component
{
    protected const string TapSound = "event:/sfx/general_ui/tap_generic_positive_1";

    [Authored] internal WindowMotion m_Window;

    /// <summary>Sound of an external link, stopped when the player returns.</summary>
    private AudioEventInstance? m_ExternalLinkAudio;

    public virtual void OnClosePressed() => Leave();

    /// <param name="address">Text id of the URL.</param>
    public void OnLinkPressed(string address)
    {
        m_ExternalLinkAudio = AudioManager.Instance.PlaySound(TapSound);
        DeepLinkManager.OpenWebView(StringManager.Instance.GetString(address));
    }

    protected override void Started() =>
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_1");

    protected override void FocusRegained()
    {
        m_ExternalLinkAudio?.Stop(0);
        m_ExternalLinkAudio = null;
    }

    protected void Leave(Action? whenGone = null)
    {
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        m_Window.Leave(whenGone);
    }
}

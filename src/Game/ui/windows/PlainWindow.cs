using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A window with a scene of its own, which its cross and the back key close.</summary>
public abstract class PlainWindow : Component
{
    protected const string TapSound = "event:/sfx/general_ui/tap_generic_positive_1";

    [Authored] internal WindowMotion? m_Window;

    /// <summary>The sound of a link. It ends when the player comes back from where that led.</summary>
    private AudioEventInstance? m_ExternalLinkAudio;

    public virtual void OnClosePressed() => Leave();

    /// <param name="address">The id of the text that holds it.</param>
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
        if (m_Window == null || m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        m_Window.Leave(whenGone);
    }
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the makers of the game, the terms, and the number for privacy requests.</summary>
public sealed class LegalMenu : PlainWindow
{
    /// <summary>Replaces the other window. Closing it closes the scene.</summary>
    [Authored] internal WindowMotion m_AboutMenu;

    [Authored] internal Label m_CCPAIdentityPINText;

    public void OnAboutButtonPressed()
    {
        if (m_Window.IsClosing)
            return;
        m_Window.Close();
        m_Window = m_AboutMenu;
        m_Window.Open();
        AudioManager.Instance.PlaySound(TapSound);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/swish_multi");
    }

    public void OnCreditsButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
        SceneManager.Instance.TryPushScene(ScenePaths.kCreditsMenu);
    }

    public void OnLicensesButtonPressed() => OnLinkPressed("SettingsMenu:About:QuendalLicensesUrl");

    protected override void Enabled()
    {
        SceneNodeView.SetActive(m_AboutMenu, false);
        m_CCPAIdentityPINText.Text = VeskaCentralServicesManager.Instance.FormatIdentityPin();
    }
}

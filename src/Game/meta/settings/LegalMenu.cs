using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Who has made the game, on which terms it is played, and the number for questions about privacy.</summary>
public sealed class LegalMenu : PlainWindow
{
    /// <summary>Takes the place of the other window, and closes the scene as that does.</summary>
    [Authored] internal WindowMotion? m_AboutMenu;

    [Authored] internal Label? m_CCPAIdentityPINText;

    public void OnAboutButtonPressed()
    {
        if (m_AboutMenu == null || m_Window == null || m_Window.IsClosing)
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
        if (m_CCPAIdentityPINText != null)
            m_CCPAIdentityPINText.Text = VeskaCentralServicesManager.Instance.FormatIdentityPin();
    }
}

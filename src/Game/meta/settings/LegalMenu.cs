using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Who has made the game, on which terms it is played, and the number for questions about privacy.</summary>
public sealed class LegalMenu : PlainWindow
{
    /// <summary>Opens over the other window, and takes it along when it closes.</summary>
    [Authored] internal WindowMotion? m_AboutMenu;

    [Authored] internal Label? m_CCPAIdentityPINText;

    public void OnAboutButtonPressed()
    {
        if (m_AboutMenu == null)
            return;
        m_AboutMenu.Open();
        AudioManager.Instance.PlaySound(TapSound);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/swish_multi");
    }

    public void OnCreditsButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
        SceneManager.Instance.TryPushScene(ScenePaths.kCreditsMenu);
    }

    public void OnLicensesButtonPressed() => OnLinkPressed("SettingsMenu:About:QuendalLicensesUrl");

    public override void OnClosePressed()
    {
        if (m_AboutMenu != null && m_AboutMenu.SceneObject.IsActive)
            m_AboutMenu.Close();
        base.OnClosePressed();
    }

    protected override void Enabled()
    {
        SceneNodeView.SetActive(m_AboutMenu, false);
        if (m_CCPAIdentityPINText != null)
            m_CCPAIdentityPINText.Text = VeskaCentralServicesManager.Instance.FormatIdentityPin();
    }
}

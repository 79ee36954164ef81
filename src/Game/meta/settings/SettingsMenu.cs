using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sound, music, and the ways to the languages and to what there is to know about the game.</summary>
public sealed partial class SettingsMenu : AudioOptionsModal
{
    /// <summary>What has to be fetched before the credits can be shown.</summary>
    [Authored] internal AssetRequirementSet? m_CreditsAssets;
    [Authored] internal BundleProgressInstantiator? m_CreditsProgress;

    protected override string CloseSound => "event:/sfx/general_ui/modal_generic_dismiss_2";

    public void OnLanguagePressed() => Open(ScenePaths.kLanguagesMenu);

    public void OnHowToPlayPressed() => Open(ScenePaths.kHowToPlayModal);

    public void OnCreditsPressed()
    {
        if (m_CreditsProgress == null || AssetRequirementSet.VerifyLoaded(m_CreditsAssets))
        {
            Open(ScenePaths.kCreditsMenu);
            return;
        }
        SceneNodeView.SetActive(m_CreditsProgress.m_ProgressParent, true);
        BundleProgressInstantiator.WaitForSetByComponent(m_CreditsProgress, m_CreditsAssets!);
        Open(ScenePaths.kCreditsMenu, _ => SceneNodeView.SetActive(m_CreditsProgress.m_ProgressParent, false));
    }

    private static void Open(AssetPath screen, Action<bool>? onComplete = null)
    {
        AudioManager.Instance.PlaySound(TapSound);
        SceneManager.Instance.TryPushScene(screen, onComplete);
    }
}

/*
 * Created copies three VIP states into the toggles once, and no method here refreshes them, so
 * they show what held when the page was opened. The buttons open their windows on top of the page,
 * except for the level intro, which goes through CloseAndDoAction and opens after the page has
 * been popped.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Cheat page for VIP levels: opens their windows and restarts the session.</summary>
public sealed class CheatsViewVIP : Component
{
    [Authored] internal Toggle m_VIPLevelsUnlocked;
    [Authored] internal Toggle m_VIPFeatureUnlocked;
    [Authored] internal Toggle m_VIPLevelsEnabledConstantIsOne;

    public void OnCloseButton() => CloseAndDoAction(null);

    public void OnVIPCompletedButton() => VIPCompletedModal.Open(null);

    public void OnVIPExpiredButton() => VIPExpiredModal.Open(null);

    public void OnVIPLockedButton() => VIPLockedModal.Open(null);

    public void OnVIPInfoButton() => SceneManager.Instance.PushScene(ScenePaths.kVIPInfoModal);

    public void OnVIPIntro() => SceneManager.Instance.PushScene(ScenePaths.kVIPIntroModal);

    public void OnVIPLevelIntroButton() => CloseAndDoAction(static () => VIPLevelIntro.Open(null));

    /// <summary>
    /// The callback is static and uses nothing of the page, so it still works if the page is closed
    /// before the answer arrives.
    /// </summary>
    public void OnVIPCheatResetSessionButton() => VIPManager.Instance.CheatResetVIPSession(
        static succeeded => SceneUtils.DisplayGenericMessagePopup(
            "Cheat Reset VIP Session", succeeded ? "Succeeded" : "Failed"));

    /// <param name="action">Called when the page is closed.</param>
    public void CloseAndDoAction(Action? action) => SceneManager.Instance.PopScene(
        SceneObject.Scene, onPopSceneSucceeded: _ => InvokeUtils.ProtectedInvoke(action));

    protected override void Created()
    {
        Show(m_VIPLevelsUnlocked, VIPManager.Instance.VIPLevelsUnlocked);
        // Client overrides are excluded, so the toggle shows the state without cheats.
        Show(m_VIPFeatureUnlocked, FeatureUnlockManager.Instance.GetIsFeatureUnlocked(
            FeatureUnlockType.VIPLevels, allowClientCheatOverrides: false));
        // Stays unchecked when the config or its constants are missing, because the pattern does
        // not match null.
        Show(
            m_VIPLevelsEnabledConstantIsOne,
            StaticConfigController.Instance.Config?.constants is { vipLevelsEnabled: true });

        static void Show(Toggle toggle, bool isOn) => toggle.IsChecked = isOn;
    }
}

/*
 * Shows or hides a bar of counters and switches its input to match. Refresh does both from the
 * current conditions; it runs when the bar is enabled, every frame, and when DisableHudItemInputs
 * changes the setting. Asset requirements are checked apart from that, at creation and whenever a
 * requirement set reports that it has loaded, and Refresh reads the stored result.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Bar of currency counters. It is visible and active only while its scene is on top.</summary>
public class CurrencyHudBase : HudItemContainer
{
    /// <summary>Scenes whose bars stay visible during story scenes.</summary>
    private static readonly AssetPath[] s_StoryScenes =
    [
        ScenePaths.kMapGroupSelect, ScenePaths.kInsufficientCurrencyStore, ScenePaths.kRewardsModal,
        ScenePaths.kGlobalStore,
    ];

    /// <summary>Null when something else controls the bar's visibility.</summary>
    [Authored] internal Canvas? m_Canvas;

    [Authored] internal bool m_DisableHudItemInputs;

    /// <summary>Assets that the buttons need.</summary>
    [Authored] internal AssetRequirementSet[] m_InputEnabledAssetRequirements = [];

    /// <summary>
    /// Kept so that Refresh does not have to go through the requirements every frame.
    /// </summary>
    private bool m_InputEnabledAssetReqsDownloaded;

    public bool CanShow =>
        SceneObject.Scene == Runtime.Scenes.Active
        && (!SceneManager.Instance.StoryInProgress || CanShowDuringStoryMode);

    /// <summary>
    /// Comparing with true lets a missing map or camera manager count as idle. During a story the
    /// bar then depends only on its scene being listed.
    /// </summary>
    private bool CanShowDuringStoryMode =>
        MapSceneManager.InstanceOrNull?.IsCutsceneInProgress != true
        && MapCameraManager.InstanceOrNull?.IsCameraMovementOperationInProgress() != true
        && s_StoryScenes.Any(path => path.name == SceneObject.Scene?.Name);

    /// <returns>Whether the bar has a close button.</returns>
    public bool SetCloseButtonAction(Action action)
    {
        var button = FindItemView<TopHud_CloseButton>();
        if (button == null)
            return false;
        button.ButtonAction = action;
        return true;
    }

    public void DisableHudItemInputs(bool disable)
    {
        m_DisableHudItemInputs = disable;
        Refresh();
    }

    protected override void Created()
    {
        base.Created();
        // Covers assets that were loaded before the subscription, for which no event would come.
        CheckRequirements(null);
        AssetRequirementSet.OnAllLoaded += CheckRequirements;
    }

    protected override void Enabled() => Refresh();

    protected override void Started() => TutorialManager.Instance.PerformTutorialAction(TutorialActionType.InboxLoaded);

    protected override void Frame()
    {
        base.Frame();
        Refresh();
    }

    protected override void Destroyed()
    {
        // The event is static and would otherwise keep the destroyed bar referenced and go on
        // calling it.
        AssetRequirementSet.OnAllLoaded -= CheckRequirements;
        base.Destroyed();
    }

    /// <summary>
    /// The set that was loaded does not matter, as all requirements are checked again.
    /// </summary>
    private void CheckRequirements(AssetRequirementSet? loaded) =>
        m_InputEnabledAssetReqsDownloaded = AssetRequirementSet.AllLoaded(m_InputEnabledAssetRequirements, true);

    private void Refresh()
    {
        var canShow = CanShow;
        if (m_Canvas != null)
            m_Canvas.IsEnabled = canShow;
        // Input also follows CanShow when there is no canvas to switch, so a bar in a covered
        // scene does not react.
        EnableInputForAllItems(canShow && !m_DisableHudItemInputs && m_InputEnabledAssetReqsDownloaded);
    }
}

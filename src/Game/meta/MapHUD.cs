using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The buttons over the town. It tells everybody when the player is back there.</summary>
public sealed class MapHUD : SingletonBehaviour<MapHUD>
{
    [Authored] internal UIRaycaster? m_UIRaycaster;

    private bool m_IsActive = true;

    public void UpdateActiveState(Scene? scene) =>
        OnActiveStatusChanged(scene == SceneObject.Scene && !SceneManager.Instance.StoryInProgress);

    public void OnActiveStatusChanged(bool active)
    {
        if (m_IsActive == active || m_UIRaycaster == null)
            return;
        m_IsActive = active;
        if (active)
            m_UIRaycaster.PopDisable();
        else
            m_UIRaycaster.PushDisable();
    }

    public void OnGlobalStoreButtonClicked()
    {
        if (!MapHudItemView.ShouldAllowMapFeatureButtonTaps())
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        GlobalStoreManager.Instance.OpenGlobalStore("");
        VeskaAnalyticsManager.Instance.SetPassthroughVar("global_store_came_from", "map");
    }

    protected override void Created()
    {
        base.Created();
        GlobalStoreManager.Instance.LoadGlobalStore(canFailSilently: true, null, forceRefresh: false);
        Runtime.Scenes.ActiveSceneChanged += OnActiveSceneChanged;
        SceneManager.Instance.OnStoryInProgressUpdated += OnStoryInProgressUpdated;
        VIPManager.Instance.RefreshVIPLevels(clean: !VIPUtils.WasInVIPLevel());
        VaultEventManager.Instance.RefreshEvents();
        SceneManager.Instance.OnStackModified += OnStackModified;
        InboxManager.Instance.SyncInbox();
    }

    protected override void Frame() =>
        ProgressToasterController.Instance.ShowToasterIfAppropriate(forQuests: true, forDailyGoals: true);

    protected override void Destroyed()
    {
        Runtime.Scenes.ActiveSceneChanged -= OnActiveSceneChanged;
        if (SceneManager.InstanceOrNull is { } scenes)
        {
            scenes.OnStoryInProgressUpdated -= OnStoryInProgressUpdated;
            scenes.OnStackModified -= OnStackModified;
        }
        base.Destroyed();
    }

    private void OnActiveSceneChanged(Scene? previous, Scene next) => UpdateActiveState(next);

    private void OnStoryInProgressUpdated(bool isInProgress) => UpdateActiveState(Runtime.Scenes.Active);

    private void OnStackModified()
    {
        if (!SceneManager.Instance.IsTransitioning && SceneManager.Instance.IsOnlyLoadedScene(ScenePaths.kMap))
            MapEnteredEvent.Post();
    }
}

/*
 * Decides when the town's buttons take taps and announces the player's return. Created subscribes
 * to scene, story and shop events, and Destroyed takes these subscriptions back. Scene and story
 * changes both run through UpdateActiveState into OnActiveStatusChanged, which turns a change of
 * m_IsActive into one disable of the raycaster or its removal. Pause lays a separate disable over
 * the scene's raycasters after a story scene, so the buttons work only when both are gone.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Buttons above the town. Announces when the player has returned there.</summary>
public sealed partial class MapHUD : SingletonBehaviour<MapHUD>
{
    private const string SpecialBundle = "specialBundle";

    /// <summary>Seconds after a scene of the story in which the buttons fade in, and clicks on them are kept.</summary>
    private const float PauseAfterStory = 0.6f;

    /// <summary>
    /// The same while the pointer rests where it was last clicked. These clicks are ignored: one of the buttons is where
    /// the conversation had its own.
    /// </summary>
    private const float LongestPauseAfterStory = 2.5f;

    [Authored] internal UIRaycaster m_UIRaycaster;
    [Authored] internal Button m_SpecialBundleButton;
    [Authored] internal StaticCurrencyHud m_CurrencyHud;
    [Authored] internal QuestMapHudButton m_QuestMapHudButton;
    [Authored] internal CanvasFocusFader m_FocusFader;
    [Authored] internal SceneObject? m_MapCatalogButtonPanel;
    [Authored] internal Button m_QuestButton;

    /// <summary>
    /// Starts as true because this class has not yet pushed a disable; the first call with false
    /// pushes one.
    /// </summary>
    private bool m_IsActive = true;

    /// <summary>Null before there are quests.</summary>
    public Button QuestButton => m_QuestButton;

    /// <summary>
    /// Gives an empty sequence while there is no store response, so callers can enumerate the
    /// result without a null check.
    /// </summary>
    internal static IEnumerable<StorePackage> FindSpecialBundles() =>
        GlobalStoreManager.Instance.CurrentGlobalStoreResponse?.Tiles
            .Where(static tile => tile.name == SpecialBundle).SelectMany(static tile => tile.packages) ?? [];

    /// <summary>
    /// Also called by the delayed callback in Leave, which brings the buttons back if the town is
    /// still the active scene by then.
    /// </summary>
    public void UpdateActiveState(Scene? scene) =>
        OnActiveStatusChanged(scene == SceneObject.Scene && !SceneManager.Instance.StoryInProgress);

    public void OnActiveStatusChanged(bool active)
    {
        // Pushes and pops must stay paired. Without this check, two calls with false followed by
        // one with true would leave a disable behind.
        if (m_IsActive == active)
            return;
        m_IsActive = active;
        if (active)
            m_UIRaycaster.PopDisable();
        else
            m_UIRaycaster.PushDisable();
    }

    protected override void Created()
    {
        VeskaPerformanceAnalyticsManager.Instance.LogPerfSampleEnd(
            PerformanceTraceConstants.kMapInitialLoadPlacement, 1);
        base.Created();
        RemoveMapCatalogIfDisabled();
        // Added before LoadGlobalStore is called below, so that its response cannot arrive
        // unobserved.
        GameEventManager.AddObserver<GlobalStoreResponseReceivedEvent>(UpdateSpecialBundleButton);
        // Sets the button from a response that may already be there. The handler ignores its
        // argument and reads the current response, so null will do.
        UpdateSpecialBundleButton(null);
        CollectionUtils.SilentlySyncCollectionsData(abideCooldownPeriod: true);
        GlobalStoreManager.Instance.LoadGlobalStore(canFailSilently: true, null, forceRefresh: false);
        Runtime.Scenes.ActiveSceneChanged += OnActiveSceneChanged;
        SceneManager.Instance.OnStoryInProgressUpdated += OnStoryInProgressUpdated;
        VIPManager.Instance.RefreshVIPLevels(clean: !VIPUtils.WasInVIPLevel());
        VaultEventManager.Instance.RefreshEvents();
        SceneManager.Instance.OnStackModified += OnStackModified;
        InboxManager.Instance.SyncInbox();
    }

    protected override void Started() => StartRoutine(LoadWindowsAhead());

    protected override void Frame() =>
        ProgressToasterController.Instance.ShowToasterIfAppropriate(forQuests: true, forDailyGoals: true);

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<GlobalStoreResponseReceivedEvent>(UpdateSpecialBundleButton);
        Runtime.Scenes.ActiveSceneChanged -= OnActiveSceneChanged;
        // The scene manager may already be gone when the town is destroyed, and then there is
        // nothing to unsubscribe from.
        if (SceneManager.InstanceOrNull is { } scenes)
        {
            scenes.OnStoryInProgressUpdated -= OnStoryInProgressUpdated;
            scenes.OnStackModified -= OnStackModified;
        }
        base.Destroyed();
    }

    private void RemoveMapCatalogIfDisabled()
    {
        // Only an explicit false removes the panel. While the constants are missing, the pattern
        // does not match and the panel stays.
        if (StaticConfigController.Instance.GetConstants() is not { mapCatalogEnabled: false })
            return;
        GameObjectUtils.SafeDestroy(m_MapCatalogButtonPanel);
        m_MapCatalogButtonPanel = null;
    }

    private void UpdateSpecialBundleButton(GameEvent? e) => GameObjectUtils.LazySetActive(
        m_SpecialBundleButton, FindSpecialBundles().Any());

    private void OnActiveSceneChanged(Scene? previous, Scene next) => UpdateActiveState(next);

    private void OnStoryInProgressUpdated(bool isInProgress)
    {
        UpdateActiveState(Runtime.Scenes.Active);
        // Meanwhile the player may have gone elsewhere.
        if (isInProgress || !SceneObject.IsActiveInTree)
            return;
        // Comes before Pause starts, because the second wait there asks KeptClick about the same
        // surplus clicks.
        KeptClick.IgnoreSurplus(LongestPauseAfterStory);
        StartRoutine(Pause());
    }

    private IEnumerator<Wait> Pause()
    {
        // The button to play is on a canvas of its own.
        var canvases = SceneObject.Scene!.FindAll<UIRaycaster>();
        // The same collection serves both loops, so the raycasters disabled here are the ones
        // released below, whatever scenes or objects have appeared in between.
        canvases.ForEach(static canvas => canvas.PushDisable());
        yield return Wait.Seconds(PauseAfterStory);
        // Runs after the fixed wait, so 0.6 seconds pass in any case, and a pointer that has moved
        // away by then ends this wait at once.
        yield return Wait.Until(static () => !KeptClick.IsSurplus(Runtime.Input.Pointer.Position));
        canvases.ForEach(static canvas => canvas.PopDisable());
    }

    private void OnStackModified()
    {
        // Nothing remembers an earlier post, so each stack change that leaves only the town,
        // outside a transition, posts the event again.
        if (!SceneManager.Instance.IsTransitioning && SceneManager.Instance.IsOnlyLoadedScene(ScenePaths.kMap))
            MapEnteredEvent.Post();
    }
}

/*
 * Opens the secret menu and keeps its button in step with the dashboard and the episode. Started
 * subscribes to data changes; Refresh has the episode's icon display loaded once, and ShowState
 * passes the claim, timer and sale state on at each frame. The display arrives asynchronously, so
 * ShowState has to work without it at first. A tap goes through Open and IsFree to
 * TryOpenSecretMenu, which makes its own checks because it can be called without a tap.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the secret menu, whose content is provided by the episode.</summary>
public sealed class LeftHud_SecretMenuButton : MapHudItemView
{
    private const string kSMDiscountText = "secretmenu";
    private const string kSMPDiscountText = "secretmenupremium";

    [Authored] internal AssetRequirementSet[] m_AssetRequirements = [];
    [Authored] internal SceneObject m_IconDisplayRoot;
    [Authored] internal RewardNotice m_Notice;

    /// <summary>
    /// Set when loading is first tried, not when it succeeds, so this button requests a display at
    /// most once.
    /// </summary>
    private bool m_LoadedIconDisplay;
    private SecretMenuHudIconDisplay? m_IconDisplay;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>
    /// Until a dashboard response with a non-empty currency meter is cached, the button stays
    /// hidden.
    /// </summary>
    public static bool ShouldShow(DateTime now) =>
        DashboardManager.Instance.CachedGetResponse is { FreeCurrencyMeter.Length: > 0 }
        && SecretMenuUtils.GetFirstActiveEpisodeConfig(now, 1)?.IsEpisodeActive(now) == true;

    /// <returns>Whether it opens.</returns>
    public static bool TryOpenSecretMenu()
    {
        // The checks come before the logging and the scene change, so a refused call only returns
        // false.
        if (!AssetRequirementSet.IsRequirementSetNameLoaded(AssetRequirementNames.kSecretMenu)
            || !ShouldAllowMapFeatureButtonTaps() || !TutorialManager.Instance.AllowsAllTaps || !ShouldShow(Now))
            return false;
        VeskaAnalyticsManager.Instance.LogPassthroughEvent("PROG", "SM_HUD_OPEN");
        InfiniteQuickPlayLevelSelector.LogErrorIfInfiniteModeIsOn();
        // The preview takes precedence only if its tutorial is about to start and the package is
        // available. Otherwise the menu opens directly, with a callback that drops the preview.
        if (SecretMenuPreviewModal.TutorialWillStart() && DashboardManager.Instance.IsSecretMenuStorePackageAvailable)
            SceneManager.Instance.PushScene(ScenePaths.kSecretMenuPreviewModal);
        else
            SceneManager.Instance.PushScene(
                ScenePaths.kSecretMenuModal, static _ => DashboardManager.Instance.DropSecretMenuPreview());
        return true;
    }

    public void OnTapped()
    {
        AudioManager.Instance.PlaySound(TapSound);
        Open();
    }

    protected override void Started()
    {
        // Released in Destroyed rather than Disabled, so the button keeps following the data while
        // it is disabled. The scene event is tied to Enabled and Disabled instead.
        GameEventManager.AddObserver<CurrencyMeterRewardClaimedEvent>(OnRewardClaimed);
        DashboardManager.Instance.OnUpdatedDashboardResponse += Refresh;
        Refresh();
        ScheduleNotice();
    }

    protected override void Enabled() => Runtime.Scenes.ActiveSceneChanged += OnActiveSceneChanged;

    protected override void Disabled() => Runtime.Scenes.ActiveSceneChanged -= OnActiveSceneChanged;

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<CurrencyMeterRewardClaimedEvent>(OnRewardClaimed);
        // The manager may be gone before the button at shutdown, so its absence is allowed for.
        if (DashboardManager.InstanceOrNull is { } dashboard)
            dashboard.OnUpdatedDashboardResponse -= Refresh;
    }

    protected override void Frame() => ShowState();

    private void Open()
    {
        if (IsFree(Open, m_AssetRequirements))
            TryOpenSecretMenu();
    }

    private void OnRewardClaimed(GameEvent gameEvent)
    {
        Refresh();
        // No callback is needed, since OnUpdatedDashboardResponse leads back to Refresh.
        DashboardManager.Instance.GetDashboardData(null, force: false);
    }

    private void OnActiveSceneChanged(Scene? before, Scene? now)
    {
        // The notice plays again only on a return to the button's own scene.
        if (now == SceneObject.Scene)
            ScheduleNotice();
    }

    private void ScheduleNotice() => m_Notice.Schedule();

    private void Refresh()
    {
        // A callback may still arrive after the button is destroyed, which the comparison with
        // null detects. Without an episode nothing is loaded, and a later Refresh can try again.
        if (this == null || SecretMenuUtils.GetFirstActiveEpisodeConfig(1) is not { } episode)
            return;
        ShowState();
        if (!m_LoadedIconDisplay)
            LoadIconDisplay(episode);
    }

    private void ShowState()
    {
        var dashboard = DashboardManager.Instance.CachedGetResponse;
        var episode = SecretMenuUtils.GetFirstActiveEpisodeConfig(1);
        // News can be judged only with both the dashboard and the episode; until then the button
        // counts as not ready.
        var isReady = dashboard is not null && episode is not null && SecretMenuModal.HasNews(dashboard, episode);
        m_Notice.SetReady(isReady);
        // The notice above does not depend on the display, so it is already up to date at this
        // point.
        if (m_IconDisplay == null)
            return;
        m_IconDisplay.SetReadyToClaim(isReady);
        m_IconDisplay.SetTimerVisible(episode?.IsEpisodeActive() == true);
        // The zero offset reads the end date as UTC. One day after the Unix epoch would give
        // 86,400,000.
        if (episode is not null)
            m_IconDisplay.SetTimerEndDateMS(new DateTimeOffset(episode.endDate, TimeSpan.Zero).ToUnixTimeMilliseconds());
        // The sale mark needs the constant switched on and at least one package whose discount id
        // contains the matching text.
        m_IconDisplay.ToggleSMPSale(
            StaticConfigController.Instance.Config?.constants is { SMPDiscountEnabled: true }
            && (Has(dashboard?.SMPAvailableSecretMenuPackage, kSMPDiscountText)
                || Has(dashboard?.AvailableSecretMenuPackage, kSMDiscountText)));

        // A missing package counts as no match. The comparison is case-sensitive and finds parts
        // of a text, so "secretmenu" is also found in "secretmenupremium".
        static bool Has(StorePackage? package, string discount) =>
            package?.locIdDiscount.Contains(discount, StringComparison.Ordinal) == true;
    }

    private void LoadIconDisplay(EpisodeConfig episode)
    {
        m_LoadedIconDisplay = true;
        if (episode.GetSecretMenuHudIconDisplayPrefab("default") is not { } asset)
            return;
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
            asset.Path,
            (_, display) =>
            {
                if (display == null)
                    return;
                // The button was destroyed during loading. The new instance has no parent yet and
                // would be left behind, so it is destroyed here.
                if (this == null)
                {
                    display.Destroy();
                    return;
                }
                // Whatever stood in the root until now makes way for the loaded display.
                m_IconDisplayRoot.DetachAndDestroyChildren();
                display.SetParent(m_IconDisplayRoot, keepWorld: false);
                (display.Transform.LocalPosition, display.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
                m_IconDisplay = display.FindBelow<SecretMenuHudIconDisplay>(withInactive: true);
                // Gives the new display its state at once, instead of leaving it unset until the
                // next frame.
                ShowState();
            },
            instantiateIfPrefab: true);
    }
}

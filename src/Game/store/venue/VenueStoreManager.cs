using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Requests and caches the store of the selected venue, and opens it.</summary>
public sealed partial class VenueStoreManager : ASingleton<VenueStoreManager>
{
    public VenueStoreManager() =>
        VenueStoreUpgradeMilestoneHttpController.OnCollectVenueStoreUpgradeMilestone += OnMilestoneCollected;

    [PerGame]
    public static partial event Action<VenueStoreResponse>? OnVenueStoreResponse;

    /// <summary>Raised when an upgrade or a collected reward has changed the cached response.</summary>
    public event Action? OnVenueStoreResponseUpdated;

    /// <summary>Null until the server has answered.</summary>
    public VenueStoreResponse? VenueStoreResponse { get; private set; }

    /// <summary>Level that the recommendations are for.</summary>
    public LevelInfo? TargetLevelInfo { get; private set; }

    /// <summary>Text of the store's host when there is no offer.</summary>
    public string HeroSlotNoOfferLocalizedMessage { get; set; } = "";

    /// <summary>Number of upgrade rewards ready to collect.</summary>
    public int NumMilestoneRewardToCollect => MilestonesToCollect.Count();

    internal IEnumerable<UpgradeMilestone> MilestonesToCollect =>
        (VenueStoreResponse?.UpgradeMilestones ?? []).Where(IsToCollect);

    /// <summary>Whether a tutorial awaits the player in the store.</summary>
    public static bool HasTutorial =>
        TutorialManager.Instance.GetIsThereAnyPossibleActivity(VenueStoreView.TutorialTrigger);

    /// <summary>
    /// Returns whether the store of the selected venue has something for the player that it did not have at the last
    /// visit, or a tutorial.
    /// </summary>
    /// <param name="newStarEarned">Whether the player has just earned a new star.</param>
    public bool IsWorthVisiting(bool newStarEarned)
    {
        var selection = LevelSelectionController.Instance;
        var start = VenueStoreUtils.FindNextChapterStart(selection.SelectedLevel, newStarEarned);
        return HasTutorial
            || FindOffers(start?.chapter ?? selection.SelectedChapter)
                .Any(static offer => !LocalSaveManager.Instance.IsStoreOfferSeen(offer));
    }

    /// <summary>Remembers what the player leaves in the store.</summary>
    public void MarkOffersAsSeen() => LocalSaveManager.Instance.MarkStoreOffersAsSeen(
        FindOffers(LevelSelectionController.Instance.SelectedChapter));

    /// <summary>Opens the store of the selected venue. Fails during scene changes.</summary>
    /// <param name="newStarEarned">Whether the player has just earned a new star.</param>
    /// <param name="onSuccess">Receives the scene of the store.</param>
    public void OpenVenueStoreModal(
        VenueStoreUtils.FromScene fromScene,
        bool newStarEarned,
        Action<Scene>? onSuccess = null,
        Action? onFail = null)
    {
        var hasFailed = false;
        if (SceneManager.Instance.IsTransitioning)
        {
            Fail();
            return;
        }
        VenueStoreResponse = null;
        var selection = LevelSelectionController.Instance;
        if (fromScene == VenueStoreUtils.FromScene.kLevelOutro
            && VenueStoreUtils.FindNextChapterStart(selection.SelectedLevel, newStarEarned) is { } start)
        {
            selection.SelectChapterById(start.chapterId);
            selection.SelectLevelById(start.id);
            // The star was earned in the level before.
            newStarEarned = false;
        }
        GetVenueStoreObject(
            fromScene, newStarEarned, canFailSilently: false,
            () =>
            {
                // The request may be retried after a failure, but the caller has already been told.
                if (hasFailed)
                    return;
                if (SceneManager.Instance.IsTransitioning)
                    Fail();
                else
                    AStoreView.PushStoreScene(ScenePaths.kVenueStore, onSuccess, Fail);
            },
            Fail);

        void Fail()
        {
            if (hasFailed)
                return;
            hasFailed = true;
            InvokeUtils.ProtectedInvoke(onFail);
        }
    }

    public void GetVenueStoreObject(
        VenueStoreUtils.FromScene fromScene, bool newStarEarned, bool canFailSilently, Action? onSuccess = null,
        Action? onFail = null)
    {
        VenueStoreUtils.GetRecommendationDetails(
            fromScene, newStarEarned, out var target, out var starCount, out var message);
        (TargetLevelInfo, HeroSlotNoOfferLocalizedMessage) = (target, message);
        SessionManager.Instance.ApiRequest(new VenueStoreRequest(
            target, starCount, canFailSilently,
            HttpUtils.IfSuccessful<VenueStoreResponse>((_, response) => HandleVenueStoreResponse(response, onSuccess)),
            (_, code, text) =>
            {
                Log.Warning($"VenueStore failed, code={code}, message={text}");
                InvokeUtils.ProtectedInvoke(onFail);
            }));
    }

    /// <summary>Updates an open store. A closed one is loaded when it is needed.</summary>
    public void ReloadVenueStore()
    {
        if (SceneManager.Instance.IsSceneInStack(ScenePaths.kVenueStore))
            GetVenueStoreObject(
                VenueStoreUtils.FromScene.kLevelIntro, newStarEarned: false, canFailSilently: true,
                () => InvokeUtils.ProtectedInvoke(OnVenueStoreResponseUpdated));
        else
            VenueStoreResponse = null;
    }

    public void HandleVenueStoreResponse(VenueStoreResponse response, Action? onSuccess = null)
    {
        VenueStoreResponse = response;
        InvokeUtils.ProtectedInvoke(onSuccess);
        OnVenueStoreObjectRetrieved.Post();
        InvokeUtils.ProtectedInvoke(OnVenueStoreResponseListeners, response);
    }

    /// <summary>Counts an upgrade towards the rewards if the server confirms it.</summary>
    public void TryIncrementNumUpgrades(VenueUpgradeResponse serverMilestone)
    {
        if (!serverMilestone.MilestoneProgress || VenueStoreResponse is not { } store)
            return;
        store.NumUpgradesCompleted++;
        if (PlayerDataController.Instance.GetCurrentVenueProgress() is { } venue)
            venue.upgradeMilestonesToCollect = NumMilestoneRewardToCollect;
        InvokeUtils.ProtectedInvoke(OnVenueStoreResponseUpdated);
    }

    public override void ForgetPlayer()
    {
        (VenueStoreResponse, TargetLevelInfo) = (null, null);
        HeroSlotNoOfferLocalizedMessage = "";
    }

    public override void Destroy()
    {
        VenueStoreUpgradeMilestoneHttpController.OnCollectVenueStoreUpgradeMilestone -= OnMilestoneCollected;
        base.Destroy();
    }

    /// <summary>Upgrades that can be bought in the selected venue now, and rewards to collect.</summary>
    private IEnumerable<string> FindOffers(Chapter? chapter)
    {
        if (LevelSelectionController.Instance.SelectedVenue is not { } venue || chapter is null)
            return [];
        var rewards = MilestonesToCollect
            .Select(milestone => $"reward {venue.id} {milestone.upgradeRequired}");
        return VenueStoreOrder.GetNamesOfUpgradesToBuy(venue, chapter).Concat(rewards);
    }

    private bool IsToCollect(UpgradeMilestone milestone) => VenueStoreResponse is { } store
        && milestone.upgradeRequired <= store.NumUpgradesCompleted
        && !store.MilestonesCollected.Contains(milestone.upgradeRequired);

    private void OnMilestoneCollected(CollectVenueStoreUpgradeMilestoneResponse response)
    {
        if (VenueStoreResponse is not { } store || response.VenueProgress is not { } progress
            || progress.id != LevelSelectionController.Instance.GetSelectedVenueId())
            return;
        store.MilestonesCollected = progress.upgradeMilestonesCollected;
        InvokeUtils.ProtectedInvoke(OnVenueStoreResponseUpdated);
    }
}

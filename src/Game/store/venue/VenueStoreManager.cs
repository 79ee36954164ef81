using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Asks what the store of the selected venue offers, keeps the answer, and opens the store.</summary>
public sealed class VenueStoreManager : ASingleton<VenueStoreManager>
{
    public VenueStoreManager() =>
        VenueStoreUpgradeMilestoneHttpController.OnCollectVenueStoreUpgradeMilestone += OnMilestoneCollected;

    public static event Action<VenueStoreResponse>? OnVenueStoreResponse
    {
        add => GameState.Of<Listeners>().VenueStore += value;
        remove => GameState.Of<Listeners>().VenueStore -= value;
    }

    /// <summary>The player has bought an upgrade or collected a reward since the answer.</summary>
    public event Action? OnVenueStoreResponseUpdated;

    /// <summary>Null until the server has answered.</summary>
    public VenueStoreResponse? VenueStoreResponse { get; private set; }

    /// <summary>The level for which something is recommended.</summary>
    public LevelInfo? TargetLevelInfo { get; private set; }

    /// <summary>What the store's host says when he has nothing to sell.</summary>
    public string HeroSlotNoOfferLocalizedMessage { get; set; } = "";

    /// <summary>Rewards for upgrades that wait to be collected.</summary>
    public int NumMilestoneRewardToCollect => VenueStoreResponse is { } store
        ? store.UpgradeMilestones.Count(milestone =>
            milestone.upgradeRequired <= store.NumUpgradesCompleted
            && !store.MilestonesCollected.Contains(milestone.upgradeRequired))
        : 0;

    /// <summary>For the selected venue. It fails while scenes come or go.</summary>
    /// <param name="newStarEarned">In the level that the player comes from.</param>
    /// <param name="onSuccess">Gets the scene of the store.</param>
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
        GetVenueStoreObject(
            fromScene, newStarEarned, canFailSilently: false,
            () =>
            {
                // A call that has failed may be repeated, but whoever was told so has gone on.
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

    public void HandleVenueStoreResponse(VenueStoreResponse response, Action? onSuccess = null)
    {
        VenueStoreResponse = response;
        InvokeUtils.ProtectedInvoke(onSuccess);
        OnVenueStoreObjectRetrieved.Post();
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().VenueStore, response);
    }

    /// <summary>Counts an upgrade towards the rewards, if the server says that it does.</summary>
    public void TryIncrementNumUpgrades(VenueUpgradeResponse serverMilestone)
    {
        if (!serverMilestone.MilestoneProgress || VenueStoreResponse is not { } store)
            return;
        store.NumUpgradesCompleted++;
        InvokeUtils.ProtectedInvoke(OnVenueStoreResponseUpdated);
    }

    public override void Destroy()
    {
        VenueStoreUpgradeMilestoneHttpController.OnCollectVenueStoreUpgradeMilestone -= OnMilestoneCollected;
        base.Destroy();
    }

    private void OnMilestoneCollected(CollectVenueStoreUpgradeMilestoneResponse response)
    {
        if (VenueStoreResponse is not { } store || response.VenueProgress is not { } progress
            || progress.id != LevelSelectionController.Instance.GetSelectedVenueId())
            return;
        store.MilestonesCollected = progress.upgradeMilestonesCollected;
        InvokeUtils.ProtectedInvoke(OnVenueStoreResponseUpdated);
    }

    private sealed class Listeners
    {
        public Action<VenueStoreResponse>? VenueStore;
    }
}

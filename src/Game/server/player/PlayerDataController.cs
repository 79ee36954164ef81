/*
 * Holds the current player record and keeps it in step with server responses. Init applies the
 * login record and then subscribes to the HTTP controllers, whose handlers change single parts of
 * the record or pass a full one to HandleUpdatedPlayerDataReceived. That method carries selected
 * state over from the old record, deducts boosts already used and raises OnUpdated and OnReloaded.
 * ReplacePlayer takes the same path without carrying anything over. Player is null before the
 * first Init and after Reset, so handlers have to check it.
 */
namespace Marrowick.Game;

/// <summary>
/// Owns the player record. It applies server responses and predicts changes in between; each full record from the
/// server replaces the predictions.
/// </summary>
public sealed partial class PlayerDataController : ASingleton<PlayerDataController>, IPlayerInventoryController
{
    /// <summary>Prefix that the server gives to names of new players.</summary>
    public const string DEFAULT_PLAYER_NAME_PREFIX = "newPlayer-";

    /// <summary>Raised when the record has changed.</summary>
    public event Action? OnUpdated;

    /// <summary>Raised when a full record from the server has replaced the old one.</summary>
    public event Action? OnReloaded;

    /// <summary>Receives the contents of a bought package.</summary>
    public event Action<ItemQuantity[]>? OnPurchased;

    public event Action<EnergyType>? OnEnergyChanged;

    public event Action? OnCookingPlaysChanged;

    /// <summary>
    /// Replaced as a whole by each full record. Code that keeps its own reference goes on reading
    /// the old object after a reload, so read this property again instead.
    /// </summary>
    public PlayerData? Player { get; private set; }

    /// <summary>
    /// Turns true once a record is in place and false in Reset. It stays true while ReplacePlayer
    /// briefly sets Player to null, so it does not replace a null check.
    /// </summary>
    public bool IsLoaded { get; private set; }

    public LevelFinishStatsController StatsController { get; } = new();

    /// <summary>Items used in the current level that are not yet deducted from the record.</summary>
    public LevelPackageConsumer<Boost> BoostConsumer { get; } = new(AwardableItemType.Boost);

    /// <summary>
    /// The comparison is case-sensitive: "newPlayer-17" gives false, "NewPlayer-17" and "Ann" give
    /// true. Without a player it is false.
    /// </summary>
    public bool hasCustomUsername =>
        Player is { } player && !player.UserName.StartsWith(DEFAULT_PLAYER_NAME_PREFIX, StringComparison.Ordinal);

    public bool IsFacebookRewardRedeemed => Player is { FacebookRewardRedeemed: true };

    private static StaticConfigController Config => StaticConfigController.Instance;

    /// <summary>Sets the record from the login and subscribes to responses that change it.</summary>
    public void Init(PlayerData playerData)
    {
        // Applied before subscribing, so the response handlers find a player from the start.
        // OnUpdated and OnReloaded are therefore raised during Init.
        HandleUpdatedPlayerDataReceived(playerData);
        AddListeners();
    }

    /// <summary>
    /// Applies a full record. Keeps state that responses update in parts: town, events, and mementos missing from the
    /// new record.
    /// </summary>
    public void HandleUpdatedPlayerDataReceived(PlayerData? playerData)
    {
        // Receiving the current record again does nothing, so no event is raised and boosts are
        // not deducted a second time.
        if (playerData is null || playerData == Player)
            return;
        var old = Player;
        // Remembers the new record's mementos, because the property is overwritten below with the
        // old ones. AddUpdatedMementos needs them once Player is set.
        var mementos = playerData.Mementos;
        if (old is not null)
        {
            playerData.MapItemGroupStates = old.MapItemGroupStates;
            playerData.Mementos = old.Mementos;
            // The old state wins for an event that both records contain; events found only in the
            // new record are kept. With old {1, 2} and new {2, 3} the result is 1 and 2 from the
            // old record and 3 from the new one.
            foreach (var (instanceId, state) in old.LTEventStates)
                playerData.LTEventStates[instanceId] = state;
        }
        Player = playerData;
        // The new inventory does not yet reflect boosts used in the running level. Without this
        // step they would reappear in the player's stock after every reload.
        BoostConsumer.DeductConsumed(playerData.Inventory);
        BoostConsumer.PayCost(playerData.Inventory);
        IsLoaded = true;
        AddUpdatedMementos(mementos);
        // True when the new closet has an item that the old one lacks: going from {1, 2} to {1, 2,
        // 5} posts the event, going to {1} does not. The first record has nothing to compare with
        // and never posts it.
        if (old?.ClosetState is { } closet && playerData.ClosetState is { } newCloset
            && !newCloset.itemIds.All(closet.ContainsItemId))
            PurchaseAvatarItemCompleteEvent.Post();
        PostPlayerDataUpdatedEvent();
        InvokeUtils.ProtectedInvoke(OnReloaded);
        // OnUpdated is raised on both sides of OnReloaded, so its listeners also see what the
        // reload handlers changed. They run twice for each full record and must tolerate that.
        PostPlayerDataUpdatedEvent();
        NotificationManager.Instance.EnableNotificationsIfApplicable();
    }

    /// <summary>Applies a full record that is newer than everything the old one contains.</summary>
    public void ReplacePlayer(PlayerData playerData)
    {
        // Clearing the old record first turns off the carry-over in
        // HandleUpdatedPlayerDataReceived, so the new record's town, events and mementos are taken
        // as they are. It also skips the comparison of closets.
        Player = null;
        HandleUpdatedPlayerDataReceived(playerData);
        // The town states have just been replaced instead of kept, so the map has to be rebuilt
        // from them.
        MapManager.Instance.RefreshMapGroupStatesFromPlayerData();
        ChangePlayerCurrencyEvent.Post();
    }

    /// <summary>A single try block for all listeners: an exception skips the remaining ones.</summary>
    public void PostPlayerDataUpdatedEvent()
    {
        // The exception is logged and not passed on, so a failing listener cannot stop the caller
        // halfway, for example before OnReloaded is raised.
        try
        {
            OnUpdated?.Invoke();
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                "PlayerDataController: An uncaught exception occurred while triggering the 'OnUpdated' event!",
                forwardedException: fault);
        }
    }

    /// <summary>Clears the player record until the next login.</summary>
    public void Reset()
    {
        // The report is closed and the level left while Player is still set. Subscriptions stay in
        // place; the next Init renews them.
        MapCharacterManager.Reset();
        StatsController.CloseReport();
        LeaveLevel();
        Player = null;
        IsLoaded = false;
    }

    /// <summary>
    /// Called by PlayerHttpController when the server has accepted a name. An unchanged name raises
    /// no event, but its costs are still paid because the server has charged them.
    /// </summary>
    public void UpdatedDisplayNameReceived(string displayName, ItemQuantity[]? costs)
    {
        if (Player is { } player && player.DisplayName != displayName)
        {
            player.DisplayName = displayName;
            PostPlayerDataUpdatedEvent();
        }
        PayCosts(costs);
    }

    /// <summary>
    /// hasCustomUsername is derived from this name, so it can change here. Costs are paid even if
    /// the name is the same.
    /// </summary>
    public void UpdatedUserNameReceived(string userName, ItemQuantity[]? costs)
    {
        if (Player is { } player && player.UserName != userName)
        {
            player.UserName = userName;
            PostPlayerDataUpdatedEvent();
        }
        PlayerDataUtils.PayCost(Inventory, costs);
    }

    /// <summary>Sets the picture next to the player's name.</summary>
    public void UpdatedMementoIdReceived(int mementoId)
    {
        if (Player is not { } player || player.MementoId == mementoId)
            return;
        player.MementoId = mementoId;
        PostPlayerDataUpdatedEvent();
    }

    /// <summary>
    /// Changes only the flag and does not raise OnUpdated. Without a player it does nothing.
    /// </summary>
    public void SetFacebookRewardRedeemed()
    {
        if (Player is { } player)
            player.FacebookRewardRedeemed = true;
    }

    public override string ToString() => $"PlayerDataController(player={Player})";

    /// <summary>
    /// The subscriptions are on static events, which would keep this instance alive and go on
    /// calling it after its destruction.
    /// </summary>
    public override void Destroy()
    {
        StatsController.RemoveListeners();
        RemoveListeners();
        base.Destroy();
    }

    private void AddListeners()
    {
        // Init runs at each login, so earlier subscriptions are dropped first. Otherwise a second
        // login would run each handler twice and, for instance, deduct a used boost twice.
        // Removing a handler that was never added has no effect.
        RemoveListeners();
        LevelConfigController.OnLevelInitResponse += OnLevelInitResponseFunc;
        LevelConfigController.OnLevelStartResponse += OnLevelStartResponseFunc;
        LevelConfigController.OnLevelFinishResponse += OnLevelFinishResponseFunc;
        CharacterHttpController.OnCharacterUpdated += OnCharacterUpgradeResponseFunc;
        // Upgrades that start in the character controller join the same path as store purchases
        // here.
        CharacterHttpController.OnVenueCharacterUpdated += HandleVenueUpgradeResponse;
        LevelPackageConsumer<Boost>.OnItemConsumed += DeductBoost;
        VenueStoreManager.OnVenueStoreResponse += OnVenueStoreResponseFunc;
        StoreHttpController.OnStorePurchasePackage += OnStorePurchasePackageResponseFunc;
        VenueStoreUpgradeMilestoneHttpController.OnCollectVenueStoreUpgradeMilestone +=
            OnCollectVenueStoreUpgradeMilestoneFunc;
        AvatarHttpController.OnClosetUpdated += OnAvatarClosetUpdateResponseFunc;
        AvatarHttpController.OnAvatarClosetUpdateResponse += OnAvatarClosetUpdateResponse;
        AvatarHttpController.OnAvatarClosetRewardCollectResponse += OnAvatarClosetRewardCollectResponse;
        MapHttpController.OnSetRewardsCollectedUpdated += OnMapSetsRewardCollectedResponse;
        CheatsHttpController.OnPlayerSave += OnCheatsSaveResponseFunc;
        CheatsHttpController.OnPlayerRestore += OnCheatsRestoreResponseFunc;
        CheatsHttpController.OnCheatProgressedToLevel += OnCheatsProgressToResponseFunc;
        CheatsHttpController.OnCheatVenueUpgradesSet += OnCheatsVenueUpgradesSetResponseFunc;
        CheatsHttpController.OnCheatVenueUpgradeIncrement += OnCheatsVenueUpgradeIncrementResponseFunc;
        CheatsHttpController.OnCheatCharacterLoyaltySet += OnCheatsCharacterLoyaltySetResponseFunc;
        CheatsHttpController.OnCheatMementoProgressChanged += OnCheatsMementoProgressResponseFunc;
        CheatsHttpController.OnCharacterDataChanged += OnCharacterUpgradeResponseFunc;
    }

    /// <summary>
    /// Has to mirror AddListeners line by line. A handler missing here would be added once more at
    /// each Init and would outlive Destroy.
    /// </summary>
    private void RemoveListeners()
    {
        LevelConfigController.OnLevelInitResponse -= OnLevelInitResponseFunc;
        LevelConfigController.OnLevelStartResponse -= OnLevelStartResponseFunc;
        LevelConfigController.OnLevelFinishResponse -= OnLevelFinishResponseFunc;
        CharacterHttpController.OnCharacterUpdated -= OnCharacterUpgradeResponseFunc;
        CharacterHttpController.OnVenueCharacterUpdated -= HandleVenueUpgradeResponse;
        LevelPackageConsumer<Boost>.OnItemConsumed -= DeductBoost;
        VenueStoreManager.OnVenueStoreResponse -= OnVenueStoreResponseFunc;
        StoreHttpController.OnStorePurchasePackage -= OnStorePurchasePackageResponseFunc;
        VenueStoreUpgradeMilestoneHttpController.OnCollectVenueStoreUpgradeMilestone -=
            OnCollectVenueStoreUpgradeMilestoneFunc;
        AvatarHttpController.OnClosetUpdated -= OnAvatarClosetUpdateResponseFunc;
        AvatarHttpController.OnAvatarClosetUpdateResponse -= OnAvatarClosetUpdateResponse;
        AvatarHttpController.OnAvatarClosetRewardCollectResponse -= OnAvatarClosetRewardCollectResponse;
        MapHttpController.OnSetRewardsCollectedUpdated -= OnMapSetsRewardCollectedResponse;
        CheatsHttpController.OnPlayerSave -= OnCheatsSaveResponseFunc;
        CheatsHttpController.OnPlayerRestore -= OnCheatsRestoreResponseFunc;
        CheatsHttpController.OnCheatProgressedToLevel -= OnCheatsProgressToResponseFunc;
        CheatsHttpController.OnCheatVenueUpgradesSet -= OnCheatsVenueUpgradesSetResponseFunc;
        CheatsHttpController.OnCheatVenueUpgradeIncrement -= OnCheatsVenueUpgradeIncrementResponseFunc;
        CheatsHttpController.OnCheatCharacterLoyaltySet -= OnCheatsCharacterLoyaltySetResponseFunc;
        CheatsHttpController.OnCheatMementoProgressChanged -= OnCheatsMementoProgressResponseFunc;
        CheatsHttpController.OnCharacterDataChanged -= OnCharacterUpgradeResponseFunc;
    }

    private void OnCheatsSaveResponseFunc(SaveResponse response) => HandleUpdatedPlayerDataReceived(response.Player);

    private void OnCheatsRestoreResponseFunc(LoginResponse response) =>
        HandleUpdatedPlayerDataReceived(response.Player);

    /// <summary>
    /// The record is applied first, because the highest level and the progress managers are brought
    /// up to date with it afterwards.
    /// </summary>
    private void OnCheatsProgressToResponseFunc(SaveResponse response)
    {
        HandleUpdatedPlayerDataReceived(response.Player);
        SaveHighestLevel();
        RefreshProgressManagers();
    }

    private void OnCheatsVenueUpgradesSetResponseFunc(CheatsVenueUpgradesSetResponse response) =>
        HandleUpdatedPlayerDataReceived(response.PlayerData);
}

namespace Marrowick.Game;

/// <summary>
/// The one owner of the player's record. It takes in what the server answers and keeps the record right in between: the
/// server reckons, and each of its records takes the place of what was reckoned here.
/// </summary>
public sealed partial class PlayerDataController : ASingleton<PlayerDataController>, IPlayerInventoryController
{
    /// <summary>How the server names new players.</summary>
    public const string DEFAULT_PLAYER_NAME_PREFIX = "newPlayer-";

    /// <summary>The record has changed.</summary>
    public event Action? OnUpdated;

    /// <summary>A whole record of the server has taken the place of the old one.</summary>
    public event Action? OnReloaded;

    /// <summary>What a bought package gave.</summary>
    public event Action<ItemQuantity[]>? OnPurchased;

    public event Action<EnergyType>? OnEnergyChanged;

    public event Action? OnCookingPlaysChanged;

    public PlayerData? Player { get; private set; }

    public bool IsLoaded { get; private set; }

    public LevelFinishStatsController StatsController { get; } = new();

    /// <summary>What the level being played has used up, as long as the record does not know it.</summary>
    public LevelPackageConsumer<Boost> BoostConsumer { get; } = new(AwardableItemType.Boost);

    public bool hasCustomUsername =>
        Player is { } player && !player.UserName.StartsWith(DEFAULT_PLAYER_NAME_PREFIX, StringComparison.Ordinal);

    public bool IsFacebookRewardRedeemed => Player is { FacebookRewardRedeemed: true };

    private static StaticConfigController Config => StaticConfigController.Instance;

    /// <summary>Takes the record that a login brings, and listens to the answers that change it.</summary>
    public void Init(PlayerData playerData)
    {
        HandleUpdatedPlayerDataReceived(playerData);
        AddListeners();
    }

    /// <summary>
    /// Takes a whole record. What answers keep up to date piece by piece stays: the places in town, the events' states,
    /// and mementos that the new record does not name.
    /// </summary>
    public void HandleUpdatedPlayerDataReceived(PlayerData? playerData)
    {
        if (playerData is null || playerData == Player)
            return;
        var old = Player;
        var mementos = playerData.Mementos;
        if (old is not null)
        {
            playerData.MapItemGroupStates = old.MapItemGroupStates;
            playerData.Mementos = old.Mementos;
            foreach (var (instanceId, state) in old.LTEventStates)
                playerData.LTEventStates[instanceId] = state;
        }
        Player = playerData;
        BoostConsumer.DeductConsumed(playerData.Inventory);
        BoostConsumer.PayCost(playerData.Inventory);
        IsLoaded = true;
        AddUpdatedMementos(mementos);
        if (old?.ClosetState is { } closet && playerData.ClosetState is { } newCloset
            && !newCloset.itemIds.All(closet.ContainsItemId))
            PurchaseAvatarItemCompleteEvent.Post();
        PostPlayerDataUpdatedEvent();
        InvokeUtils.ProtectedInvoke(OnReloaded);
        PostPlayerDataUpdatedEvent();
        NotificationManager.Instance.EnableNotificationsIfApplicable();
    }

    /// <summary>One guard for all: a listener that throws stops those after it.</summary>
    public void PostPlayerDataUpdatedEvent()
    {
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

    /// <summary>Forgets the player, and what managers know of him. The next login brings him back.</summary>
    public void Reset()
    {
        QuestManager.InstanceOrNull?.Reset();
        DailyGoalsManager.InstanceOrNull?.Reset();
        LTEventManager.InstanceOrNull?.Reset();
        VIPManager.InstanceOrNull?.Reset();
        MapCharacterManager.Reset();
        SuperHelperChefManager.InstanceOrNull?.Reset();
        GGWManager.InstanceOrNull?.Reset();
        MiniGamesManager.InstanceOrNull?.Reset();
        LeaveLevel();
        Player = null;
        IsLoaded = false;
    }

    public void UpdatedDisplayNameReceived(string displayName, ItemQuantity[]? costs)
    {
        if (Player is { } player && player.DisplayName != displayName)
        {
            player.DisplayName = displayName;
            PostPlayerDataUpdatedEvent();
        }
        PayCosts(costs);
    }

    public void UpdatedUserNameReceived(string userName, ItemQuantity[]? costs)
    {
        if (Player is { } player && player.UserName != userName)
        {
            player.UserName = userName;
            PostPlayerDataUpdatedEvent();
        }
        PlayerDataUtils.PayCost(Inventory, costs);
    }

    /// <summary>The picture beside the player's name.</summary>
    public void UpdatedMementoIdReceived(int mementoId)
    {
        if (Player is not { } player || player.MementoId == mementoId)
            return;
        player.MementoId = mementoId;
        PostPlayerDataUpdatedEvent();
    }

    public void SetFacebookRewardRedeemed()
    {
        if (Player is { } player)
            player.FacebookRewardRedeemed = true;
    }

    public override string ToString() => $"PlayerDataController(player={Player})";

    public override void Destroy()
    {
        StatsController.RemoveListeners();
        RemoveListeners();
        base.Destroy();
    }

    private void AddListeners()
    {
        RemoveListeners();
        LevelConfigController.OnLevelInitResponse += OnLevelInitResponseFunc;
        LevelConfigController.OnLevelStartResponse += OnLevelStartResponseFunc;
        LevelConfigController.OnLevelFinishResponse += OnLevelFinishResponseFunc;
        CharacterHttpController.OnCharacterUpdated += OnCharacterUpgradeResponseFunc;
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

    private void OnCheatsProgressToResponseFunc(SaveResponse response)
    {
        HandleUpdatedPlayerDataReceived(response.Player);
        SaveHighestLevel();
        RefreshProgressManagers();
    }

    private void OnCheatsVenueUpgradesSetResponseFunc(CheatsVenueUpgradesSetResponse response) =>
        HandleUpdatedPlayerDataReceived(response.PlayerData);
}

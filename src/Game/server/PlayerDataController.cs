namespace Marrowick.Game;

/// <summary>
/// The one owner of the player's record. It takes in what the server answers and keeps the record right in between.
/// </summary>
public sealed partial class PlayerDataController : ASingleton<PlayerDataController>, IPlayerInventoryController
{
    /// <summary>How the server names new players.</summary>
    public const string DEFAULT_PLAYER_NAME_PREFIX = "newPlayer-";

    /// <summary>The record has changed.</summary>
    public event Action? OnUpdated;

    /// <summary>A whole record of the server has taken the place of the old one.</summary>
    public event Action? OnReloaded;

    public PlayerData? Player { get; private set; }

    public bool IsLoaded { get; private set; }

    public LevelFinishStatsController StatsController { get; } = new();

    public ItemQuantity[] Inventory => Player?.Inventory ?? [];

    /// <summary>Takes the record that a login brings.</summary>
    public void Init(PlayerData playerData) => HandleUpdatedPlayerDataReceived(playerData);

    public void HandleUpdatedPlayerDataReceived(PlayerData? playerData)
    {
        if (playerData is null || playerData == Player)
            return;
        if (Player is { } old)
        {
            playerData.MapItemGroupStates = old.MapItemGroupStates;
            foreach (var (instanceId, state) in old.LTEventStates)
                playerData.LTEventStates[instanceId] = state;
        }
        Player = playerData;
        IsLoaded = true;
        PostPlayerDataUpdatedEvent();
        InvokeUtils.ProtectedInvoke(OnReloaded);
        PostPlayerDataUpdatedEvent();
    }

    public void PostPlayerDataUpdatedEvent() => InvokeUtils.ProtectedInvoke(OnUpdated);

    /// <summary>Forgets the player. The next login brings him back.</summary>
    public void Reset()
    {
        Player = null;
        IsLoaded = false;
    }

    public override void Destroy()
    {
        StatsController.RemoveListeners();
        base.Destroy();
    }
}

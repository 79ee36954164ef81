namespace Marrowick.Game;

/// <summary>
/// The one owner of the player's record. It takes in what the server answers and keeps the record right in between.
/// </summary>
public sealed partial class PlayerDataController : ASingleton<PlayerDataController>, IPlayerInventoryController
{
    /// <summary>How the server names new players.</summary>
    public const string DEFAULT_PLAYER_NAME_PREFIX = "newPlayer-";

    private PlayerData? m_PlayerData;

    /// <summary>The record has changed.</summary>
    public event Action? OnUpdated;

    /// <summary>A whole record of the server has taken the place of the old one.</summary>
    public event Action? OnReloaded;

    public PlayerData? Player { get => m_PlayerData; set => m_PlayerData = value; }

    public bool IsLoaded { get; private set; }

    public LevelFinishStatsController StatsController { get; } = new();

    public ItemQuantity[] Inventory => m_PlayerData?.Inventory ?? [];
}

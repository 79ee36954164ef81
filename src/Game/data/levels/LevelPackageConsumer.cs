namespace Marrowick.Game;

/// <summary>
/// What of one kind of item the current level has used up, bought and switched on, as long as the player's record does
/// not show it.
/// </summary>
public sealed class LevelPackageConsumer<T>(AwardableItemType requiredType)
    where T : class, IObjectWithId<int>, IConsumableInLevel
{
    private readonly Dictionary<int, int> m_ConsumeItems = [];
    private readonly List<int> m_LevelPackageIdsPurchased = [];
    private StorePackage[] m_LevelIntroPackages = [];
    private bool m_AwaitingPurchaseResponse;

    public static event Action<T>? OnItemConsumed;
    public static event Action<StorePackage>? OnPurchasePackageAtLevelFinish;
    public static event Action<LevelPackageConsumer<T>>? OnPackagesInit;
    public static event Action<List<int>>? OnItemsSelected;

    public List<int> SelectedItems { get; } = [];
    public T[]? ActiveItems { get; set; }
    public StorePackage[] LevelPackages { get; private set; } = [];
}

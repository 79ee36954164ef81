namespace Marrowick.Game;

/// <summary>
/// Items of one kind that were used, bought or activated in the current level and are not yet part of the player's
/// record.
/// </summary>
public sealed partial class LevelPackageConsumer<T>(AwardableItemType requiredType)
    where T : class, IObjectWithId<int>, IConsumableInLevel
{
    // Quantities by id.
    private readonly Dictionary<int, int> m_ConsumeItems = [];
    private readonly List<StorePackage> m_LevelPackagesPurchased = [];
    private StorePackage[] m_LevelIntroPackages = [];
    private bool m_AwaitingPurchaseResponse;

    [PerGame]
    public static partial event Action<T>? OnItemConsumed;

    /// <summary>Raised when a package is bought that will be paid with the level's report.</summary>
    [PerGame]
    public static partial event Action<StorePackage>? OnPurchasePackageAtLevelFinish;

    [PerGame]
    public static partial event Action<LevelPackageConsumer<T>>? OnPackagesInit;

    [PerGame]
    public static partial event Action<List<int>>? OnItemsSelected;

    /// <summary>Ids of the items that the player takes into the level.</summary>
    public List<int> SelectedItems { get; } = [];

    /// <summary>Active items, as confirmed by the server at the start of the level.</summary>
    public T[]? ActiveItems { get; set; }

    /// <summary>Packages offered by the server for this level.</summary>
    public StorePackage[] LevelPackages { get; private set; } = [];

    public void Init(StorePackage[]? packages)
    {
        ClearItems();
        LevelPackages = packages ?? [];
        m_LevelIntroPackages = FilterItems(LevelPackages, IsConsumableInLevelIntro);
        InvokeUtils.ProtectedInvoke(OnPackagesInitListeners, this);
    }

    /// <summary>Returns the packages that contain a matching item.</summary>
    public StorePackage[] FilterItems(StorePackage[] packages, Predicate<T?> filter) =>
    [
        .. packages.Where(package => package.reward != null && package.reward.contents.Any(item =>
            item.type == requiredType && filter(ItemQuantity.GetObject(item.type, item.refId) as T))),
    ];

    public bool HasAnyLevelIntroPackage() => m_LevelIntroPackages.Length > 0;

    public StorePackage? GetLevelIntroPackage(int index) => m_LevelIntroPackages.ElementAtOrDefault(index);

    public bool HasActiveItems() => ActiveItems is { Length: > 0 };

    public bool IsType(AwardableItemType itemType) => itemType == requiredType;

    public bool IsRewardType(StorePackage package) =>
        package.reward != null && package.reward.contents.All(item => IsType(item.type));

    /// <summary>Clears the whole selection when the item is null.</summary>
    public void SelectItem(bool selected, ItemQuantity? item)
    {
        if (item == null && selected)
            DebugUtils.LogError("SelectItem: selected=True expected item was defined.");
        else if (item == null)
            DeselectItems();
        else if (IsType(item.type))
        {
            if (!selected)
                SelectedItems.Remove(item.refId);
            else if (!SelectedItems.Contains(item.refId))
                SelectedItems.Add(item.refId);
            OnItemsSelectedListeners?.Invoke(SelectedItems);
        }
    }

    public void DeselectItems()
    {
        if (SelectedItems.Count == 0)
            return;
        SelectedItems.Clear();
        OnItemsSelectedListeners?.Invoke(SelectedItems);
    }

    /// <summary>Selects the item if the player owns one.</summary>
    public void AutoSelect(ItemQuantity? item)
    {
        if (item != null)
            SelectItem(PlayerDataUtils.GetOwnedAmount(item.type, item.refId) > 0, item);
    }

    public bool IsItemSelected(ItemQuantity? item) =>
        item != null && IsType(item.type) && SelectedItems.Contains(item.refId);

    /// <summary>Returns whether the item is selected now.</summary>
    public bool ToggleItem(ItemQuantity item)
    {
        var selected = !IsItemSelected(item);
        SelectItem(selected, item);
        return selected;
    }

    /// <summary>
    /// Returns whether the package can be used at once. A package bought from the server is added with its response.
    /// </summary>
    public bool PurchasePackage(StorePackage package, int venueId, bool atLevelFinish)
    {
        if (!IsRewardType(package))
            return false;
        return atLevelFinish ? PurchasePackageAtLevelFinish(package) : PurchasePackageBlocking(package.id, venueId);
    }

    public bool PurchasePackageBlocking(int packageId, int venueId)
    {
        if (m_AwaitingPurchaseResponse)
        {
            DebugUtils.LogError(
                $"PlayerDataController.PurchasePackage: Server does not tolerate purchasing id={packageId} until "
                + "response is received to previous purchase. TODO: Block purchase UI on the other item. Already item "
                + "is not added until response is received, but a player could purchase both kinds of items with a "
                + "multitouch input or rapid input.");
            return false;
        }
        m_AwaitingPurchaseResponse = true;
        StoreHttpController.Instance.IssueStorePurchasePackageRequest(
            "none", packageId, venueId, (_, _, _) => m_AwaitingPurchaseResponse = false);
        return false;
    }

    /// <summary>Does not deduct the price yet: see <see cref="PayCost"/>.</summary>
    public bool PurchasePackageAtLevelFinish(StorePackage package)
    {
        var cost = StorePackageUtils.GetCostComponents(package);
        if (!PlayerDataUtils.CanAffordCost(cost))
        {
            DebugUtils.LogError(
                $"PlayerDataController.PurchasePackageInLevel: Cannot afford package={package}\n"
                + PlayerDataUtils.GetInsufficientString(cost));
            return false;
        }
        m_LevelPackagesPurchased.Add(package);
        OnPurchasePackageAtLevelFinishListeners?.Invoke(package);
        return true;
    }

    public void ConsumeItem(T item)
    {
        DataUtils.IncrementValue(m_ConsumeItems, item.Id);
        OnItemConsumedListeners?.Invoke(item);
    }

    public void ClearItems()
    {
        m_ConsumeItems.Clear();
        m_LevelPackagesPurchased.Clear();
        m_AwaitingPurchaseResponse = false;
    }

    /// <summary>Deducts the items used in the level from an inventory that still contains them.</summary>
    public void DeductConsumed(IList<ItemQuantity> inventory) =>
        PlayerDataUtils.PayCost(inventory, requiredType, m_ConsumeItems);

    /// <summary>Deducts the prices of packages bought in the level.</summary>
    public void PayCost(IList<ItemQuantity> inventory)
    {
        foreach (var package in m_LevelPackagesPurchased)
            PlayerDataUtils.PayCost(inventory, StorePackageUtils.GetCostComponents(package));
    }

    private static bool IsConsumableInLevelIntro(T? item) =>
        item != null
        && LevelSelectionController.Instance.SelectedVenue is { } venue
        && item.ConsumableInLevelIntro(venue.id);
}

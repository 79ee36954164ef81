namespace Marrowick.Game;

/// <summary>Something that the store of a cooking event sells.</summary>
/// <param name="refId">The supply of a recipe; −1 for what is drawn.</param>
/// <param name="cost">Empty when there is nothing to buy.</param>
/// <param name="isAlreadyOwned">It cannot be bought now.</param>
public readonly record struct CookingStoreItem(
    CookingStoreItem.Type type, int refId, ItemQuantity[] cost, bool isAlreadyOwned, string description)
{
    public const int TruckBucks = 15;

    public enum Type
    {
        None = 0,
        SupplyUnlock = 1,
        RandomSupplyUpgrade = 2,
        RandomStationUpgrade = 3,
    }

    public static CookingStoreItem Invalid => default;

    /// <summary>Shown instead of its usual picture.</summary>
    public AssetInfo? itemIconOverride { get; init; }

    public bool IsValidItem => type != Type.None;

    public bool HasPrice => cost is { Length: > 0 };

    public int GetTruckBuckCost() => (cost ?? [])
        .Where(static line => line is { type: AwardableItemType.Currency, refId: TruckBucks })
        .Sum(static line => line.quantity);

    public bool HasPlayerEnoughTruckBucksToBuy() =>
        PlayerDataController.Instance.GetCurrencyBalance(TruckBucks) >= GetTruckBuckCost();
}

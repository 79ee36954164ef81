namespace Marrowick.Game;

/// <summary>Item sold in the store of a cooking event.</summary>
/// <param name="refId">Supply id of a recipe; −1 for a random upgrade.</param>
/// <param name="cost">Empty when there is nothing to buy.</param>
/// <param name="isAlreadyOwned">True when it cannot be bought again.</param>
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

    /// <summary>Replaces the usual icon.</summary>
    public AssetInfo? itemIconOverride { get; init; }

    public bool IsValidItem => type != Type.None;

    public bool HasPrice => cost is { Length: > 0 };

    public int GetTruckBuckCost() => (cost ?? [])
        .Where(static line => line is { type: AwardableItemType.Currency, refId: TruckBucks })
        .Sum(static line => line.quantity);

    public bool HasPlayerEnoughTruckBucksToBuy() =>
        PlayerDataController.Instance.GetCurrencyBalance(TruckBucks) >= GetTruckBuckCost();
}

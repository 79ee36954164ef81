namespace Marrowick.Game;

/// <summary>Data of the current session from the login.</summary>
public sealed class SessionData
{
    /// <summary>Until this time an energy refill costs <see cref="suppliesDiscountCost"/>.</summary>
    public readonly DateTime suppliesDiscountExpireTime;

    public readonly ItemQuantity[] suppliesDiscountCost;
    public bool nextEnergyRefillIsFree;

    /// <summary>False until the first visit to the map in this session.</summary>
    public bool didTriggerEnterMapContentPlacements;

    public SessionData(
        DateTime suppliesDiscountExpireTime, ItemQuantity[]? suppliesDiscountCost, bool nextEnergyRefillIsFree)
    {
        this.suppliesDiscountExpireTime = suppliesDiscountExpireTime;
        this.suppliesDiscountCost = suppliesDiscountCost ?? [];
        this.nextEnergyRefillIsFree = nextEnergyRefillIsFree;
    }

    public bool IsSuppliesDiscountActive(DateTime now) => now < suppliesDiscountExpireTime;
}

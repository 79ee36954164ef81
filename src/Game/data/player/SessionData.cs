namespace Marrowick.Game;

/// <summary>What a login gives for one session.</summary>
public sealed class SessionData
{
    /// <summary>Until then an energy refill costs <see cref="suppliesDiscountCost"/>.</summary>
    public readonly DateTime suppliesDiscountExpireTime;

    public readonly ItemQuantity[] suppliesDiscountCost;
    public bool nextEnergyRefillIsFree;

    /// <summary>Tells the session's first visit to the map from later ones.</summary>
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

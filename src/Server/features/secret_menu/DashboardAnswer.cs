namespace Marrowick.Server;

/// <summary>How the player stands with the episode, and what is offered to him for it.</summary>
/// <param name="Rewards">What he has got by this call.</param>
/// <param name="AvailableSecretMenuPackage">Null when there is nothing to buy, as the next.</param>
/// <param name="ShowModal">He is to see a preview.</param>
/// <param name="ExpiredEpisodeWithUnviewedOutro">An episode that has something left for him.</param>
internal sealed record DashboardAnswer(
    ItemQuantity[] Rewards,
    int Currency,
    MeterNode[] FreeCurrencyMeter,
    MeterNode[] PaidCurrencyMeter,
    MeterNode[] SmpCurrencyMeter,
    bool PaidUnlocked,
    bool SmpUnlocked,
    PackageAnswer? AvailableSecretMenuPackage,
    PackageAnswer? SmpAvailableSecretMenuPackage,
    bool ShowModal,
    int? ExpiredEpisodeWithUnviewedOutro,
    long? LastCollectDate,
    PackageAnswer[] RestaurantRowVenueStorePackages)
{
    public int TotalCurrencyCollected => Currency;

    /// <summary>After a reward that has changed it.</summary>
    public EnergyBalance? UpdatedStandardEnergy { get; init; }

    public EnergyBalance? UpdatedNipEnergy { get; init; }
}

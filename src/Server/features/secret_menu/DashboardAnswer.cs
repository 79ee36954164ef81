namespace Marrowick.Server;

/// <summary>State of the episode's secret menu, and its offers.</summary>
/// <param name="Rewards">Rewards given by this call.</param>
/// <param name="AvailableSecretMenuPackage">Null when there is nothing to buy, like the next one.</param>
/// <param name="ShowModal">Whether to show the preview.</param>
/// <param name="ExpiredEpisodeWithUnviewedOutro">Ended episode with unclaimed rewards.</param>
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

    /// <summary>Set when a reward has changed it.</summary>
    public EnergyBalance? UpdatedStandardEnergy { get; init; }

    public EnergyBalance? UpdatedNipEnergy { get; init; }
}

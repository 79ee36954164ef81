namespace Marrowick.Game;

/// <summary>What the server offers the player today.</summary>
[Unbuilt("days")]
public sealed class DashboardEpisodeCurrencyMeterResponse
{
    /// <summary>Opens that restaurant. Null when there is none.</summary>
    public StorePackage? GetRRowStorePackageForVenue(int venueId) => null;
}

/*
 * Parses the state of an episode's reward rows and carries part of it over into the local player.
 * ParseResponse fills the properties and marks each node with the row it came from;
 * HandleClientModelUpdates then passes on the energy balances and the venue progress, so it must
 * run after parsing. The counting methods treat the paid row differently:
 * GetNumRewardsReadyToClaim adds it only once it is unlocked, while GetTotalMeterNodes counts it
 * either way, so 30 free and 30 paid nodes give 60 even while the paid row is locked.
 */
namespace Marrowick.Game;

/// <summary>
/// Player's progress in the episode: three rows of rewards, two of which must be bought, and current offers.
/// </summary>
public class DashboardEpisodeCurrencyMeterResponse : CollectRewardsResponse
{
    public long TotalCurrencyCollected { get; internal set; }

    public EpisodeCurrencyMeterNode[] FreeCurrencyMeter { get; internal set; } = [];

    public EpisodeCurrencyMeterNode[] PaidCurrencyMeter { get; internal set; } = [];

    public EpisodeCurrencyMeterNode[] SMPCurrencyMeter { get; internal set; } = [];

    /// <summary>
    /// While this is false, GetNumRewardsReadyToClaim leaves the paid row out.
    /// </summary>
    public bool IsPaidMeterUnlocked { get; internal set; }

    /// <summary>
    /// Not consulted by the counting methods here, which skip the premium row whether or not it is
    /// unlocked.
    /// </summary>
    public bool IsPaidSMPMeterUnlocked { get; internal set; }

    /// <summary>Package that unlocks the second row, or null when it is not on offer.</summary>
    public StorePackage? AvailableSecretMenuPackage { get; internal set; }

    public StorePackage? SMPAvailableSecretMenuPackage { get; internal set; }

    /// <summary>
    /// Null when the response brings no new balance, as with UpdatedNipEnergy.
    /// </summary>
    public EnergyBalance? UpdatedStandardEnergy { get; private set; }

    public EnergyBalance? UpdatedNipEnergy { get; private set; }

    /// <summary>Whether to show the preview.</summary>
    public bool ShowModal { get; internal set; }

    /// <summary>Id of a finished episode whose ending the player has not seen, or -1.</summary>
    public int ExpiredEpisodeWithUnviewedOutro { get; internal set; } = -1;

    /// <summary>
    /// Searched by GetRRowStorePackageForVenue, which returns the first package that matches the
    /// venue.
    /// </summary>
    public StorePackage[] RestaurantRowVenueStorePackages { get; private set; } = [];

    /// <summary>Null when the response contains none.</summary>
    public Dictionary<int, VenueProgress>? VenueProgressMap { get; private set; }

    /// <summary><see cref="DateTime.MinValue"/> when nothing was collected yet.</summary>
    public DateTime LastCollectDate { get; internal set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        TotalCurrencyCollected = parser.GetLong("totalCurrencyCollected");
        // The rows differ in their two flags: free is false and false, paid is true and false, SMP
        // is true and true, so a premium node also counts as paid.
        FreeCurrencyMeter = ReadMeter("freeCurrencyMeter", isPaid: false, isPremium: false);
        PaidCurrencyMeter = ReadMeter("paidCurrencyMeter", isPaid: true, isPremium: false);
        SMPCurrencyMeter = ReadMeter("smpCurrencyMeter", isPaid: true, isPremium: true);
        IsPaidMeterUnlocked = parser.GetBool("paidUnlocked");
        IsPaidSMPMeterUnlocked = parser.GetBool("smpUnlocked");
        AvailableSecretMenuPackage = parser.GetOptParsedObject("availableSecretMenuPackage", StorePackage.Parse);
        SMPAvailableSecretMenuPackage = parser.GetOptParsedObject("smpAvailableSecretMenuPackage", StorePackage.Parse);
        UpdatedStandardEnergy = parser.GetOptParsedObject("updatedStandardEnergy", EnergyBalance.Parse);
        UpdatedNipEnergy = parser.GetOptParsedObject("updatedNipEnergy", EnergyBalance.Parse);
        ShowModal = parser.GetBool("showModal");
        ExpiredEpisodeWithUnviewedOutro = parser.GetOptInt("expiredEpisodeWithUnviewedOutro", -1);
        RestaurantRowVenueStorePackages =
            parser.GetParsedObjects("restaurantRowVenueStorePackages", StorePackage.Parse);
        // Without the field the map stays null, which tells HandleClientModelUpdates to leave the
        // player's map alone; an empty map would replace it.
        if (parser.HasField("venues"))
            VenueProgressMap = parser.GetParsedObjectsWithIntId("venues", VenueProgress.Parse, skipFailedEntries: true);
        // An unset DateTime equals DateTime.MinValue, so skipping this line and using its fallback
        // give the same value.
        if (parser.HasField("lastCollectDate"))
            LastCollectDate = parser.GetOptDateTimeFromUnixTimeMs("lastCollectDate", DateTime.MinValue);

        // Sets both flags on each node according to the row it was read from, whatever parsing may
        // have left there.
        EpisodeCurrencyMeterNode[] ReadMeter(string key, bool isPaid, bool isPremium)
        {
            var nodes = parser.GetParsedObjects(key, EpisodeCurrencyMeterNode.Parse);
            foreach (var node in nodes)
            {
                node.SetIsPaid(isPaid);
                node.SetIsPremium(isPremium);
            }
            return nodes;
        }
    }

    public override void HandleClientModelUpdates(bool markQuestProgressAsViewed)
    {
        base.HandleClientModelUpdates(markQuestProgressAsViewed);
        var controller = PlayerDataController.Instance;
        // Both balances are passed on even when the response had none, so UpdateEnergyBalance has
        // to accept null.
        controller.UpdateEnergyBalance(EnergyType.Standard, UpdatedStandardEnergy);
        controller.UpdateEnergyBalance(EnergyType.NIPEvent, UpdatedNipEnergy);
        // Replaces the whole map instead of merging, so venues that the response leaves out are no
        // longer in the player's map afterwards.
        if (VenueProgressMap is not null && controller.Player is { } player)
            player.VenueProgressMap = VenueProgressMap;
    }

    /// <summary>Excludes the premium row.</summary>
    public int GetNumRewardsReadyToClaim(int eventCurrencyBalance) =>
        EpisodeCurrencyMeterNode.GetNumRewardsReadyToClaim(FreeCurrencyMeter, eventCurrencyBalance)
        + (IsPaidMeterUnlocked
            ? EpisodeCurrencyMeterNode.GetNumRewardsReadyToClaim(PaidCurrencyMeter, eventCurrencyBalance)
            : 0);

    /// <summary>Excludes the premium row.</summary>
    public int GetTotalMeterNodes() => FreeCurrencyMeter.Length + PaidCurrencyMeter.Length;

    /// <summary>Returns the package that unlocks the venue, or null.</summary>
    public StorePackage? GetRRowStorePackageForVenue(int venueId) =>
        Array.Find(RestaurantRowVenueStorePackages, package => package.restaurantRowVenueId == venueId);
}

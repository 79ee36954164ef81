/*
 * Keeps what the player has reached in one venue: chapters, upgrade levels and milestone rewards.
 * Parse builds it from server data, and After derives a new instance from a level result instead
 * of changing this one. The copy shares the upgrade dictionaries and the milestone array with its
 * source, so a change inside one of them shows in both. The count of rewards to collect can be set
 * later and is separate in each instance.
 */
namespace Marrowick.Game;

/// <summary>Player's progress in a venue.</summary>
public sealed class VenueProgress(int id) : ObjectWithIntId(id)
{
    /// <summary>
    /// The last three members fall back to 0 or false when absent.
    /// </summary>
    public static readonly Func<DictParser, VenueProgress> Parse = parser => new(parser.GetInt("id"))
    {
        queueSize = parser.GetInt("queueSize"),
        chapters = parser.GetParsedObjectsWithIntId("chapters", ChapterProgress.Parse),
        stations = parser.GetParsedObjectsWithIntId("stations", PlayerUpgrade.Parse),
        characters = parser.GetParsedObjectsWithIntId("characters", PlayerUpgrade.Parse),
        supplies = parser.GetParsedObjectsWithIntId("supplies", PlayerUpgrade.Parse),
        characterLoyalty = parser.GetParsedObjectsWithIntId("characterLoyalty", PlayerUpgrade.Parse),
        nextHelperBoostAvailableAt = parser.GetLong("nextHelperBoostAvailableAt"),
        upgradeMilestonesCollected = parser.GetIntArray("upgradeMilestonesCollected"),
        upgradeMilestonesToCollect = parser.GetOptInt("upgradeMilestonesToCollect", 0),
        totalStarsEarned = parser.GetOptInt("totalStarsEarned", 0),
        unlockedRestaurantRowVenue = parser.GetOptBool("unlockedRestaurantRowVenue", false),
    };

    /// <summary>Number of parties that can wait in line.</summary>
    public int queueSize { get; init; }
    /// <summary>
    /// Keyed by chapter id; a missing key means a locked chapter. After takes the whole map from
    /// the response and merges nothing.
    /// </summary>
    public Dictionary<int, ChapterProgress> chapters { get; init; } = [];
    public Dictionary<int, PlayerUpgrade> stations { get; init; } = [];
    /// <summary>
    /// GetUpgrades does not return this map; its character category yields characterLoyalty.
    /// </summary>
    public Dictionary<int, PlayerUpgrade> characters { get; init; } = [];
    public Dictionary<int, PlayerUpgrade> supplies { get; init; } = [];
    public Dictionary<int, PlayerUpgrade> characterLoyalty { get; init; } = [];
    /// <summary>
    /// After takes this from the level response, as it does the star total.
    /// </summary>
    public long nextHelperBoostAvailableAt { get; init; }
    public int[] upgradeMilestonesCollected { get; init; } = [];

    /// <summary>Number of rewards for upgrades that wait in the store of the venue.</summary>
    public int upgradeMilestonesToCollect { get; internal set; }

    public int totalStarsEarned { get; init; }
    /// <summary>
    /// VenueProgressUtils.FindNewBoughtLevel skips a restaurant row venue while this is false.
    /// </summary>
    public bool unlockedRestaurantRowVenue { get; init; }

    /// <summary>Returns null for a category without venue upgrades.</summary>
    public Dictionary<int, PlayerUpgrade>? GetUpgrades(ItemQuantity.UpgradeCategory category) => category switch
    {
        ItemQuantity.UpgradeCategory.CharacterLoyalty => characterLoyalty,
        ItemQuantity.UpgradeCategory.Station => stations,
        ItemQuantity.UpgradeCategory.Supply => supplies,
        _ => null,
    };

    /// <summary>Returns a copy with the result of a level.</summary>
    public VenueProgress After(LevelFinishResponse response) => new(id)
    {
        queueSize = queueSize,
        chapters = response.venueChapterProgress,
        stations = stations,
        characters = characters,
        supplies = supplies,
        characterLoyalty = characterLoyalty,
        nextHelperBoostAvailableAt = response.nextHelperBoostAvailableAt,
        upgradeMilestonesCollected = upgradeMilestonesCollected,
        upgradeMilestonesToCollect = upgradeMilestonesToCollect,
        totalStarsEarned = response.venueTotalStarsEarned,
        unlockedRestaurantRowVenue = unlockedRestaurantRowVenue,
    };
}

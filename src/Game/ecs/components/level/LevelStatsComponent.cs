/*
 * Gathers the results of a level as plain counters, lists of party indexes or timestamps, and
 * tallies in dictionaries. Counters start at zero and collections empty, so a new component
 * describes a level in which nothing has happened.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Statistics of the level in progress.</summary>
[PlainView]
public sealed class LevelStatsComponent : Cloneable, IComponent
{
    public int heartsCollected;
    public int coinsCollected;
    public int nipProjectPointsCollected;
    public int partyIndexReached;
    public int customersServed;
    public int customersLost;
    public int customersServedAtMaxHappiness;
    /// <summary>
    /// Tells which parties were served at maximum happiness, while customersServedAtMaxHappiness
    /// holds only a number.
    /// </summary>
    public List<int> maxHappinessServedPartyIndexes = [];
    public int swapsUsed;
    public int gemsCollected;
    public int truckBucksCollected;
    /// <summary>
    /// Has room for one time only, unlike the list in frenzyActivatedTimestamps.
    /// </summary>
    public int helperBoostTimestamp;

    /// <summary>Keyed by character id.</summary>
    public Dictionary<int, int> heartsCollectedPerCustomer = [];

    public List<int> servedPartyIndexes = [];
    public List<int> droppedLootPartyIndexes = [];
    public List<int> frenzyActivatedTimestamps = [];
    /// <summary>
    /// Starts without keys, as do the other dictionaries here, so reading an id that was not yet
    /// recorded through the indexer throws; test for the key first.
    /// </summary>
    public Dictionary<int, int> suppliesOrdered = [];
    public Dictionary<int, int> stationsUsed = [];
    public Dictionary<int, int> charactersSeen = [];
    public Dictionary<int, int> suppliesServed = [];
    public int colorMatches;
    public List<int> colorMatchedPartyIndexes = [];
    public int fastServiceBonuses;
    public int briskoModeTriggers;
    public List<int> chainBonuses = [];
    public Dictionary<int, int> bonusCurrencyCollected = [];

    /// <summary>Seconds.</summary>
    public float playTime;
}

/*
 * Holds a snapshot of the player's state in a collection, read once at construction. The methods
 * interpret the tag and the end date, for which an empty text and 0 mean that there is none.
 */
namespace Marrowick.Game;

/// <summary>Player's progress in a collection. Times are Unix milliseconds.</summary>
public sealed class CollectionStatus(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, CollectionStatus> Parse = parser => new(parser);

    public readonly bool collectionComplete = parser.GetBool("collectionComplete");

    /// <summary>Unlocked since the player last looked.</summary>
    public readonly bool newlyUnlocked = parser.GetBool("newlyUnlocked");

    public readonly bool active = parser.GetBool("active");
    public readonly bool showHudIcon = parser.GetBool("showHudIcon");
    public readonly int order = parser.GetOptInt("order", 0);

    /// <summary>Discount on each roll in percent.</summary>
    public readonly int discountPercentage = parser.GetInt("discountPercentage");

    public readonly int[] ownedItemIds = parser.GetIntArray("ownedItemIds");
    public readonly ItemQuantity[] nextRollCost = parser.GetParsedObjects("nextRollCost", ItemQuantity.Parse);
    public readonly long startDate = parser.GetOptLong("startDate", 0);

    /// <summary>0 for no end.</summary>
    public readonly long endDate = parser.GetOptLong("endDate", 0);

    /// <summary>
    /// Comes from the key "tag"; a missing one becomes empty, so HasActiveTag returns false.
    /// </summary>
    public readonly string activeTag = parser.GetOptString("tag", "");

    public bool HasActiveTag() => activeTag.Length > 0;

    public bool HasExpiryTime() => endDate > 0;

    /// <summary>
    /// The end itself counts as expired: with endDate 1000, 999 gives false and 1000 gives true.
    /// Without an end the result is always false. The time must be in Unix milliseconds too;
    /// startDate and active are not considered.
    /// </summary>
    public bool IsExpired(long serverTimeMS) => HasExpiryTime() && serverTimeMS >= endDate;
}

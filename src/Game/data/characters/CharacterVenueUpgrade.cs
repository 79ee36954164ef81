/*
 * Holds the price, requirements and effects of one loyalty level. All values are fixed at
 * construction except the unlock level, which both SetUnlock overloads can replace later.
 */
namespace Marrowick.Game;

/// <summary>Level of a character's loyalty to a venue.</summary>
public sealed class CharacterVenueUpgrade(DictParser parser)
{
    public static readonly Func<DictParser, CharacterVenueUpgrade> Parse = parser => new(parser);

    public readonly int venueId = parser.GetInt("venueId");
    public readonly int level = parser.GetInt("level");
    public readonly ItemQuantity[] cost = parser.GetParsedObjects("cost", ItemQuantity.Parse);
    public readonly int characterLevelRequired = parser.GetInt("characterLevelRequired");
    public readonly int heartsDropped = parser.GetOptInt("heartsDropped", 0);
    public readonly int initialHappiness = parser.GetOptInt("initialHappiness", 0);
    public readonly int heartsToUnlock = parser.GetInt("heartsToUnlock");

    /// <summary>
    /// Starts with the value as parsed; only SetUnlock passes a path through
    /// InfiniteQuickPlayLevelSelector.
    /// </summary>
    public int UnlockLevelId { get; private set; } = parser.GetOptInt("unlockLevelId", 0);
    public int UnlockChapterId { get; private set; } = parser.GetOptInt("unlockChapterId", 0);

    /// <summary>
    /// Built anew on each call from the current ids, so it reflects the last SetUnlock.
    /// </summary>
    public LevelPath UnlockPath => new(venueId, UnlockChapterId, UnlockLevelId);

    public void SetUnlock(int chapterId, int levelId) => SetUnlock(new LevelPath(venueId, chapterId, levelId));

    public void SetUnlock(LevelPath path)
    {
        // The selector may return another path, so the stored ids can differ from those passed in.
        // Only chapter and level are kept; the venue remains venueId.
        path = InfiniteQuickPlayLevelSelector.UnlockFirstLevelOrIfAnInfiniteLevelIsSelected(path);
        UnlockChapterId = path.chapterId;
        UnlockLevelId = path.levelId;
    }
}

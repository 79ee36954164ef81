/*
 * Reads loyalty upgrades by character, the player's levels by venue, and the character ids of each
 * chapter. The first two belong to the response object. The third goes into state held through
 * GameState, where the static ChapterActiveCharacterIds finds it without a response at hand.
 */
namespace Marrowick.Game;

/// <summary>Loyalty levels of all characters, with their unlock requirements.</summary>
public sealed class CharacterGetUpgradesResponse : BaseSuccessResponse
{
    private const string ChaptersKey = "chapterCharacterIds";

    /// <summary>Character ids by chapter, from the last response.</summary>
    public static Dictionary<ChapterPath, int[]> ChapterActiveCharacterIds => GameState.Of<Chapters>().CharacterIds;

    public Dictionary<int, List<CharacterVenueUpgrade>> CharacterLoyaltyUpgrades { get; private set; } = [];

    /// <summary>Loyalty levels of the player's characters, keyed by venue id.</summary>
    public Dictionary<int, WrappedPlayerUpgradeDict> CurrentCharacterLoyaltyLevelsPerVenue { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        CharacterLoyaltyUpgrades = CharacterVenueUpgradeWithIntId.ReadByCharacter(parser, "characterVenueUpgrades");
        CurrentCharacterLoyaltyLevelsPerVenue = parser.GetParsedObjectsWithIntId(
            "venueToCharacterLoyaltyLevels", WrappedPlayerUpgradeDict.Parse, skipFailedEntries: true);
        // Replaces the whole map. An answer without the key leaves it empty, so chapters from an
        // earlier answer do not linger.
        GameState.Of<Chapters>().CharacterIds = ReadChapters(parser.GetOptDict(ChaptersKey, null) ?? []);
    }

    /// <summary>Parses {"3,2": [7, 9]}, the characters of chapter 2 in venue 3. Skips invalid entries.</summary>
    private static Dictionary<ChapterPath, int[]> ReadChapters(Dictionary<string, object?> rows)
    {
        var chapters = new Dictionary<ChapterPath, int[]>();
        // Wraps the same rows that the loop walks, so the raw key finds its own value.
        var parser = new DictParser(rows, $"{nameof(CharacterGetUpgradesResponse)}.{ChaptersKey}");
        foreach (var (key, characterIds) in rows)
        {
            // Exactly two numbers are needed: "3,2" passes, while "3", "3,2,1" and "3,x" are
            // logged and skipped.
            if (key.Split(',') is not [var venue, var chapter]
                || !int.TryParse(venue, out var venueId) || !int.TryParse(chapter, out var chapterId))
            {
                DebugUtils.LogError($"Error parsing chapter in {ChaptersKey}: {key}");
                continue;
            }
            // Caught per entry, so a malformed id list costs only its own chapter; other kinds of
            // exception still end the parse.
            try
            {
                chapters[new ChapterPath(venueId, chapterId)] = parser.GetIntArray(key);
            }
            catch (InvalidDataException)
            {
                DebugUtils.LogError($"Error parsing character ids in {ChaptersKey}: {Json.Write(characterIds)}");
            }
        }
        return chapters;
    }

    private sealed class Chapters
    {
        public Dictionary<ChapterPath, int[]> CharacterIds = [];
    }
}

/*
 * Reads a chapter and its levels from the configuration, then links them in a second step.
 * Construction only fills the fields from the parser. DoPostProcessing must follow: it stores the
 * venue, hands the venue and this chapter to the levels, and resolves tagIds to tags. Before that,
 * venueId is 0 and tags is empty, so paths lack their venue and tag queries find nothing.
 */
namespace Marrowick.Game;

/// <summary>Levels of a venue that belong together, with their characters, stations and supplies.</summary>
public sealed class Chapter(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets()), IPostProcessableObject<Chapter.PostProcessContext>
{
    public static readonly Func<DictParser, Chapter> Parse = parser => new(parser);

    /// <summary>
    /// A missing type counts as story, whereas an unknown one is logged and becomes None.
    /// </summary>
    public readonly ChapterType type = ChapterTypeUtils.Parse(parser.GetOptString("type", "story"));
    public readonly bool enforceLevelOrder = parser.GetOptBool("enforceLevelOrder", true);
    public readonly string locIdName = parser.GetString("locIdName");
    public readonly string locIdDescription = parser.GetString("locIdDescription");
    public readonly Dictionary<int, Level> levels = parser.GetParsedObjectsWithIntId("levels", Level.Parse);
    public readonly AssetInfo? icon = parser.GetOptParsedObject("icon", AssetInfo.Parse);
    public readonly int[] stationIds = parser.GetIntArray("stationIds");
    public readonly int[] characterIds = parser.GetIntArray("characterIds");
    public readonly int[] supplyIds = parser.GetIntArray("supplyIds");
    public readonly float fullHouseDelayMultiplier = parser.GetOptFloat("fullHouseDelayMultiplier", 1);
    public readonly QuestChapterProgressReward[] questChapterProgressRewards =
        parser.GetParsedObjects("questChapterRewards", QuestChapterProgressReward.Parse);
    public readonly int starsToUnlock = parser.GetOptInt("starsToUnlock", 0);
    public readonly LimitedTimeIdSwap[] supplySwaps =
        parser.GetParsedObjects("supplySwaps", LimitedTimeIdSwap.Parse);
    public readonly LimitedTimeIdSwap[] stationSwaps =
        parser.GetParsedObjects("stationSwaps", LimitedTimeIdSwap.Parse);
    public readonly string[] tagIds = parser.GetTagIds();

    private Venue? m_Venue;

    public int venueId => m_Venue?.id ?? 0;
    public Tag[] tags { get; private set; } = [];
    public ChapterPath Path => new(venueId, id);

    /// <summary>Returns 0 without levels.</summary>
    public int GetFirstLevelId() => levels.Count == 0 ? 0 : levels.Keys.Min();

    /// <summary>
    /// Returns null when the chapter has no level with this id.
    /// </summary>
    public Level? GetLevelWithId(int levelId) => levels.GetValueOrDefault(levelId);

    /// <summary>
    /// Other types, such as vip, nip or cooking, are left out: two story levels, one episode and
    /// one vip give 3.
    /// </summary>
    public int GetStoryOrEpisodeLevelCount() =>
        levels.Values.Count(level => level.type is Level.LevelType.story or Level.LevelType.episode);

    public void DoPostProcessing(PostProcessContext context)
    {
        m_Venue = context.parentVenue;
        // The levels get this chapter as their parent, from which they take the chapter id in
        // their paths.
        ParseUtils.PostProcess(levels, new Level.PostProcessContext(context.staticConfig, context.parentVenue, this));
        tags = context.staticConfig.GetTags(tagIds);
    }

    /// <summary>
    /// A binary search relies on sorted input, so tags must keep the order that TagUtils searches
    /// by. A negative index means that the tag was not found and gives null.
    /// </summary>
    public Tag? GetTag(string tagId) =>
        TagUtils.BinarySearchForTagById(tags, tagId) is >= 0 and var index ? tags[index] : null;

    /// <summary>
    /// The first tag in the order of the array, or null without tags.
    /// </summary>
    public Tag? GetTag() => tags.FirstOrDefault();

    public bool HasTag(string tagId) => GetTag(tagId) != null;

    /// <summary>Returns whether it has tags and none is active now.</summary>
    public bool HasInactiveTag() =>
        tags.Length > 0
        && TagUtils.DetermineTimeTenseForTags(tags, ServerTimeController.Instance.GetServerDateTime())
            != TimeTense.Present;

    public override string ToString() => Path.ToString();

    public readonly record struct PostProcessContext(StaticConfig staticConfig, Venue parentVenue);
}

/*
 * Reads the quest chapter's texts, icon and rewards straight from the parser while the object is
 * constructed; nothing changes afterwards.
 */
namespace Marrowick.Game;

/// <summary>Player's current chapter of quests, with its milestone rewards.</summary>
public sealed class CurrentQuestChapter(DictParser parser)
{
    public static readonly Func<DictParser, CurrentQuestChapter> Parse = parser => new(parser);

    public readonly int id = parser.GetInt("id");
    /// <summary>
    /// Missing texts become empty strings, never null.
    /// </summary>
    public readonly string locIdName = parser.GetOptString("locIdName", "");
    public readonly string locIdDescription = parser.GetOptString("locIdDescription", "");
    /// <summary>
    /// Null when the data has no icon, so check before use.
    /// </summary>
    public readonly AssetInfo? icon = parser.GetOptParsedObject("icon", AssetInfo.Parse);
    public readonly QuestChapterProgressReward[] questChapterRewards =
        parser.GetParsedObjects("questChapterRewards", QuestChapterProgressReward.Parse);
}

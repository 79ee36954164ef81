/*
 * Trims, checks and reads the tables of the story. A row of quests or questChapters survives
 * Complete only if FindChapter can follow its venueId, and within that venue its chapterId, to an
 * entry of the venues table.
 */
using System.Text.Json.Nodes;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Tables of the story: its quests and chapters.</remarks>
internal sealed partial class StoryContent
{
    /// <summary>Cuts the story off after the last existing restaurant.</summary>
    public override void Complete(Configuration tables)
    {
        foreach (var table in (string[])["quests", "questChapters"])
        {
            // The array is made first, because removing rows while the query still walks through
            // them would break the enumeration.
            foreach (var row in tables.RowsOf(table).Where(row => FindChapter(tables, row!) is null).ToArray())
                tables.RowsOf(table).Remove(row);
        }
        // Rows without a chapter are gone by now, so the lookup finds one. The icon is cloned
        // because a JSON node can have only one parent.
        foreach (var chapter in tables.RowsOf("questChapters"))
            FindChapter(tables, chapter!)!["icon"] = chapter!["icon"]!.DeepClone();
    }

    public override void Check(ConfigurationCheck check)
    {
        check.References("quests", "prerequisites", "questChainIds");
        check.Names("quests", "type", type => QuestTypeUtils.Parse(type) != QuestType.Unknown);
        // An empty chain of quests is refused.
        check.Length("questChainIds", least: 1);
    }

    public override void ReadAsServer(DictParser tables)
    {
        // The parsed values are dropped; what counts is that reading succeeds. Absent optional
        // fields become false or 0.
        tables.GetParsedObjects("quests", quest => quest.GetOptParsedObject("server", rules => (
            rules.GetOptBool("isOfStory", false), rules.GetOptBool("beginsStarted", false),
            rules.GetOptInt("skipCost", 0), rules.GetOptInt("clears", 0)), default));
        tables.GetChildDictParser("server", typeof(Configuration)).GetParsedObjects("questChapters", chapter => (
            chapter.GetInt("venueId"), chapter.GetInt("chapterId"), CurrentQuestChapter.Parse(chapter)));
    }

    /// <summary>Finds the chapter in which a quest or story chapter takes place.</summary>
    private static JsonNode? FindChapter(Configuration tables, JsonNode row) => ConfigurationCheck.Entry(
        ConfigurationCheck.Entry(tables.RowsOf("venues"), (int)row["venueId"]!)?["chapters"]?.AsArray(),
        (int)row["chapterId"]!);
}

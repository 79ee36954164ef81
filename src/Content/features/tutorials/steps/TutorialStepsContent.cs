/*
 * Puts the tutorial lessons into their bundle, checks the tutorial table and reads it the way the
 * server does. Lessons come from two sources: a fixed set held in s_Lessons, and news that
 * MakeNews derives from table rows. Add and Check both join the two, so a lesson that is written
 * is also one that gets checked. The prologue is built separately, after the lessons.
 */
using System.Text.Json.Nodes;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Steps of all tutorials. Their conditions and rewards are in tutorials.json.</summary>
internal sealed class TutorialStepsContent() : FeatureContent("tutorials/steps")
{
    private static readonly Lesson[] s_Lessons = [.. Lessons.Make()];

    /// <summary>Dishes and wishes that are not just fetched from their station, and flowers, which nobody orders.</summary>
    private static readonly int[] s_TrickyDishes =
        [108, 109, 113, 202, 210, 212, 305, 306, 307, 308, 1104, 1105, 1106, 1108];

    public override void Add(ContentBuild build)
    {
        // MakeNews gets the row lookup as a function, so the same code serves the build here and
        // the check below, each with its own tables.
        foreach (var lesson in s_Lessons.Concat(MakeNews(build.Tables.RowsOf)))
            build.Bundle(TutorialConfigLoader.BundleName).Add(lesson.Name, lesson.Write());
        new Prologue(build).Add();
    }

    public override void Check(ConfigurationCheck check)
    {
        check.References("quests", "afterQuest", "untilQuest");
        check.EachValue("triggerType", value =>
        {
            if (TutorialTriggerTypeUtils.Parse(value.ToString()) == TutorialTriggerType.kUnknown)
                check.Report(value, $"nothing triggers a {value}");
        });
        check.EachValue("triggerValue", value => CheckTrigger(check, value));
        // In spite of its name, afterRecipe holds the id of a supply.
        check.References("supplies", "betterSupplyId", "afterRecipe");
        check.AtEnd(() =>
        {
            foreach (var lesson in s_Lessons.Concat(MakeNews(check.RowsOf)))
                lesson.Check(check.HasText);
        });
    }

    private static IEnumerable<Lesson> MakeNews(Func<string, JsonArray> rowsOf)
    {
        // Collects dishes whose recipe has at least one ingredient. Stations without recipes add
        // nothing, and a recipe with a missing or empty list of ingredients is passed over.
        var finished = rowsOf("stations")
            .SelectMany(static station => station!["recipes"]?.AsArray() ?? [])
            .Where(static recipe => recipe!["ingredients"] is JsonArray { Count: > 0 })
            .Select(static recipe => (int)recipe!["supplyId"]!);
        // An ingredient has to be brought to the station for the finished ones.
        var explained = finished.Concat(s_TrickyDishes).ToHashSet();
        // Only rows that name a supply or a character become news. A row with neither is skipped
        // here, and the set tells Lessons which dishes need more explanation.
        return rowsOf("tutorials").Where(static row => (row!["supplyId"] ?? row["characterId"]) is not null)
            .Select(row => Lessons.MakeNews(row!, explained));
    }

    /// <summary>Reports scenes and levels that do not exist, since the tutorial would never start.</summary>
    private static void CheckTrigger(ConfigurationCheck check, JsonValue value)
    {
        var type = TutorialTriggerTypeUtils.Parse(value.Parent!["triggerType"]!.ToString());
        // One value may list several places, each checked on its own: "1,2,5;1,2,6" means two
        // levels. A part that is not a number counts as 0 in HasLevel.
        foreach (var place in value.ToString().Split(';'))
        {
            // Both types form a single pattern, so the condition after && applies to either of
            // them. Values of trigger types not named in these two branches pass unchecked.
            if (type is TutorialTriggerType.ChangeScene or TutorialTriggerType.PushScene && !HasScene(check, place))
                check.Report(value, $"there is no scene {place}");
            else if (type is TutorialTriggerType.EnterVenueChapterLevel or TutorialTriggerType.EnterLevelPrescreen
                && !HasLevel(check, place))
                check.Report(value, $"there is no level {place}");
        }
    }

    /// <summary>Returns true for all names when only the tables are checked, without the scenes.</summary>
    private static bool HasScene(ConfigurationCheck check, string name) =>
        check.Content.FindScene(name) is not null
        || name == TutorialUtils.TutorialTrigger_OdalieVaultFirstMilestoneunlock
        || check.Content.FindScene(ScenePaths.kMap.name!) is null;

    /// <param name="level">Written "1,2,5".</param>
    private static bool HasLevel(ConfigurationCheck check, string level) =>
        Array.ConvertAll(level.Split(','), static part => int.TryParse(part, out var number) ? number : 0)
            is [var venue, var chapter, var id]
        && ConfigurationCheck.Entry(check.Find("venues", venue)?["chapters"]?.AsArray(), chapter) is { } found
        && ConfigurationCheck.Entry(found["levels"]?.AsArray(), id) is not null;

    /// <summary>
    /// The results of the single reads are dropped, and TutorialConfig.Parse makes the returned
    /// object. Members read with an Opt method may be missing and then take the given default,
    /// while "after" has none.
    /// </summary>
    public override void ReadAsServer(DictParser tables) =>
        tables.GetChildDictParser("server", typeof(Configuration)).GetParsedObjects("tutorials", static tutorial =>
        {
            tutorial.GetString("after");
            tutorial.GetOptInt("afterQuest", 0);
            tutorial.GetOptInt("afterRecipe", 0);
            tutorial.GetOptString("until", "");
            tutorial.GetOptInt("untilQuest", 0);
            tutorial.GetOptString("untilDone", "");
            tutorial.GetOptString("addsPartyIn", "");
            tutorial.GetOptInt("supplyId", 0);
            tutorial.GetOptInt("stationId", 0);
            tutorial.GetOptInt("otherSupplyId", 0);
            tutorial.GetOptInt("characterId", 0);
            tutorial.GetOptBool("awaitsRestaurants", false);
            tutorial.GetParsedObjects("awards", ItemQuantity.Parse);
            tutorial.GetParsedObjects("claims", static claim =>
                (claim.GetString("name"), claim.GetOptInt("betterSupplyId", 0),
                    claim.GetParsedObjects("items", ItemQuantity.Parse)));
            return TutorialConfig.Parse(tutorial);
        });
}

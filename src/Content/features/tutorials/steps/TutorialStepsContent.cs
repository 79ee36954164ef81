using System.Text.Json.Nodes;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Steps of all tutorials. Their conditions and rewards are in tutorials.json.</summary>
internal sealed class TutorialStepsContent() : FeatureContent("tutorials/steps")
{
    private static readonly Lesson[] s_Lessons = [.. Lessons.Make()];

    public override void Add(ContentBuild build)
    {
        var news = build.Tables.RowsOf("tutorials").Where(static row => row!["supplyId"] is not null);
        var finishing = build.Tables.RowsOf("stations")
            .Where(static row => row!["recipes"]?.AsArray().Any(static recipe => recipe!["ingredients"] is JsonArray { Count: > 0 }) == true)
            .Select(static row => (int)row!["id"]!).ToHashSet();
        foreach (var lesson in s_Lessons.Concat(news.Select(row => Lessons.MakeNews(row!, finishing))))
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
        check.References("supplies", "betterSupplyId");
        check.AtEnd(() =>
        {
            foreach (var lesson in s_Lessons)
                lesson.Check(check.HasText);
        });
    }

    public override void ReadAsServer(DictParser tables) =>
        tables.GetChildDictParser("server", typeof(Configuration)).GetParsedObjects("tutorials", static tutorial =>
        {
            tutorial.GetString("after");
            tutorial.GetOptInt("afterQuest", 0);
            tutorial.GetOptString("until", "");
            tutorial.GetOptInt("untilQuest", 0);
            tutorial.GetOptString("addsPartyIn", "");
            tutorial.GetOptInt("supplyId", 0);
            tutorial.GetOptInt("stationId", 0);
            tutorial.GetOptInt("characterId", 0);
            tutorial.GetParsedObjects("awards", ItemQuantity.Parse);
            tutorial.GetParsedObjects("claims", static claim =>
                (claim.GetString("name"), claim.GetOptInt("betterSupplyId", 0),
                    claim.GetParsedObjects("items", ItemQuantity.Parse)));
            return TutorialConfig.Parse(tutorial);
        });
}

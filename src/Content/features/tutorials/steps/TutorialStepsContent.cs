using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>What tutorials do, step by step. When they open, and what they pay, stands in tutorials.json.</summary>
internal sealed class TutorialStepsContent() : FeatureContent("tutorials/steps")
{
    private const int GiftForCoffee = 60;

    private static readonly Lesson[] s_Lessons = [.. Lessons.Make()];

    public override void Add(ContentBuild build)
    {
        foreach (var lesson in s_Lessons)
            build.Bundle(TutorialConfigLoader.BundleName).Add(lesson.Name, lesson.Write());
        build.Get<StoryContent>().Scene("prologue")
            .Say("diner_terrace", "nell", "story:prologue:nell")
            .Say("diner_terrace", "finn", "story:prologue:finn")
            .Say("diner_terrace", "nell", "story:prologue:coffee")
            .Cheer();
    }

    public override void Check(ConfigurationCheck check)
    {
        check.References("quests", "afterQuest", "untilQuest");
        check.EachValue("triggerType", value =>
        {
            if (TutorialTriggerTypeUtils.Parse(value.ToString()) == TutorialTriggerType.kUnknown)
                check.Report(value, $"nothing triggers a {value}");
        });
        check.AtEnd(() =>
        {
            foreach (var lesson in s_Lessons)
                lesson.Check(check.HasText);
            // Nell's gift is the price of better coffee.
            var price = check.Find("supplies", 101)!["levels"]![1]!["cost"]![0]!["quantity"]!;
            if ((int)price != GiftForCoffee)
                check.Report(price, $"the tutorial about the store gives {GiftForCoffee} for it");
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
            tutorial.GetParsedObjects("awards", ItemQuantity.Parse);
            tutorial.GetParsedObjects("claims", static claim =>
                (claim.GetString("name"), claim.GetParsedObjects("items", ItemQuantity.Parse)));
            return TutorialConfig.Parse(tutorial);
        });
}

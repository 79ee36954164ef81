/*
 * Checks how quest types are read from configuration text, and when two parsed quests or quest
 * statuses count as equal. Rows are written as single-quoted JSON fragments and go through the
 * Parse methods of the classes, so parsing and comparison are tested together.
 */
namespace Marrowick.Game.Tests;

public sealed class QuestConfigTests : GameTest
{
    private const string Required = "'venueId':1, 'chapterId':1, 'priority':1, 'type':'watchAd'";

    [Theory]
    [InlineData("watchAd", QuestType.WatchAd)]
    [InlineData("levelCharacterXtoN", QuestType.LevelCharacterXToN)]
    [InlineData("playEventTemplateXLevelsNTimes", QuestType.PlayLTEventXLevelsNTimes)]
    [InlineData("viewDeepLink", QuestType.ViewDeepLinkA)]
    [InlineData("viewDeepLinkA", QuestType.ViewDeepLinkA)]
    [InlineData("levelCharacterXToN", QuestType.Unknown)]
    [InlineData("unknown", QuestType.Unknown)]
    public void The_configuration_has_its_own_names_for_some_types(string text, QuestType expected)
    {
        // Error expected before Parse runs, also for 'unknown', which gives Unknown and is still
        // reported. Case matters: 'levelCharacterXtoN' is known, 'levelCharacterXToN' is not.
        if (expected == QuestType.Unknown)
            ExpectError($"Unknown quest type '{text}'!");
        Assert.Equal(expected, QuestTypeUtils.Parse(text));
    }

    [Fact]
    public void Quests_are_equal_when_they_ask_for_the_same()
    {
        var quest = Rows.Read(QuestConfig.Parse, $"{{'id':2, {Required}, 'vars':{{}}}}");
        // Absent vars equal an empty object.
        Assert.Equal(quest.vars, Rows.Read(QuestConfig.Parse, $"{{'id':2, {Required}}}").vars);
        Assert.NotEqual(quest.vars, Rows.Read(QuestConfig.Parse, $"{{'id':2, {Required}, 'vars':{{'i':[1]}}}}").vars);

        // Stops inside skipCost, so each use must supply the refId and the closing braces.
        const string Status = "{'id':2, 'state':'Started', 'skipCost':{'type':'currency', 'refId':";
        var status = Rows.Read(QuestStatus.Parse, Status + "2, 'quantity':5}}");
        Assert.Equal(status, Rows.Read(QuestStatus.Parse, Status + "2, 'quantity':5}, 'deepLinkHint':{}}"));
        Assert.NotEqual(status, Rows.Read(QuestStatus.Parse, Status + "2, 'quantity':6}}"));
        // The row names no dates, and the status is active even at the latest possible time.
        Assert.True(status.IsSkippable() && status.IsActive(DateTime.MaxValue));
        Assert.False(Rows.Read(QuestStatus.Parse, Status + "2, 'quantity':0}}").IsSkippable());
    }
}

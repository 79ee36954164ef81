using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class SpeechBubbleTests : LevelTest
{
    private readonly WorldLabel m_Words;

    public SpeechBubbleTests()
    {
        string[] lines =
        [
            Line("Hint", 0, 100, 5000), Line("News", 1, 100, 0), Line("Chatter", 2, 100, 0), Line("Never", 0, 0, 0),
        ];
        SpeechBubbleConfigManager.Instance.ReadConfigsFromJSONString(
            $$"""{"SpeechBubbles": { {{string.Join(',', lines)}} } }""");
        // The second text exists only in this venue.
        StringManager.Instance.ReadStringsFromKeyValueDoc(
            "Hint:Said=Hint said\nNews:1=News said\nNews:Said=Old news\nChatter:Said=Chatter said\nNever:Said=Never said",
            reset: false);
        m_Words = SceneObject.Create("Words").AddComponent<WorldLabel>();
        Place("Cook").AddSpeechBubbleSpeaker(ReactionType.Helper, m_Words.SceneObject, null, "");
        Run(new SpeechBubbleSystem(Contexts));
    }

    [Theory]
    [InlineData("Chatter News", "News")]
    [InlineData("News Chatter", "News")]
    [InlineData("News Hint", "Hint")]
    [InlineData("News Never", "News")]
    [InlineData("News Unknown", "News")]
    [InlineData("Hint +1 Hint", "Hint")]
    public void What_matters_most_is_said(string reactions, string heard)
    {
        foreach (var reaction in reactions.Split(' '))
        {
            if (reaction[0] == '+')
                m_Words.Text = "";
            HelperUtils.AddSpeechBubble(Game, reaction);
            Step();
        }

        Assert.Equal(reactions.Contains('+') ? "" : $"{heard} said", m_Words.Text);
        Assert.Equal(0, Game.GetGroup(GameMatcher.SpeechBubbleReaction).Count);
    }

    private static string Line(string id, int priority, int percent, int pause) => $$"""
        "{{id}}": { "StringKey": "{{id}}:[VENUE]", "DefaultDinerStringKey": "{{id}}:Said", "Priority": {{priority}},
            "ProbabilityPercent": {{percent}}, "CooldownMilliseconds": {{pause}} }
        """;
}

/*
 * Checks which remark a helper's speech bubble shows, for how long, and what ends it or brings it
 * back. The constructor loads six remark configs and their texts, gives the cook a label and an
 * animator, and then starts SpeechBubbleSystem. The tests queue remarks by name through
 * HelperUtils, let time pass with Step or Wait, and read the outcome from m_Words and m_Bubble. A
 * name used in a test must match one loaded here, unless an unknown remark is the point of the
 * row.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class SpeechBubbleTests : LevelTest
{
    private readonly WorldLabel m_Words;
    private readonly Animator m_Bubble;

    public SpeechBubbleTests()
    {
        // The numbers are priority, chance in percent and pause in milliseconds. A lower priority
        // number wins: Hint (0) displaces News (1), and News displaces Chatter (2). Never shares
        // the strongest priority but has a chance of 0, so it must not push News out.
        string[] lines =
        [
            Line("Hint", 0, 100, 5000), Line("News", 1, 100, 0), Line("Chatter", 2, 100, 0), Line("Never", 0, 0, 0),
            Line("Answer", 0, 100, 0, endsWithNextAction: true), Line(FreezeVenueHelperSystem.Remark, 0, 100, 0),
        ];
        SpeechBubbleConfigManager.Instance.ReadConfigsFromJSONString(
            $$"""{"SpeechBubbles": { {{string.Join(',', lines)}} } }""");
        // The second text exists only in this venue.
        StringManager.Instance.ReadStringsFromKeyValueDoc(
            "Hint:Said=Hint said\nNews:1=News said\nNews:Said=Old news\nChatter:Said=Chatter said\nNever:Said=Never said\n"
                + $"Answer:Said=Answer said\n{FreezeVenueHelperSystem.Remark}:Said=Frozen",
            reset: false);
        m_Words = SceneObject.Create("Words").AddComponent<WorldLabel>();
        m_Bubble = SceneObject.Create("Bubble").AddComponent<Animator>();
        // The tests look only at the end of the current state's name: "init" is a closed bubble,
        // "start" an open one. The variant with the Staying suffix needs its own state.
        m_Bubble.Data = new AnimatorData()
            .AddState("CharacterSpeechBubble_init", new AnimationClip())
            .AddState("CharacterSpeechBubble_start", new AnimationClip { Length = 9 })
            .AddState("CharacterSpeechBubble_start" + HelperUtils.Staying, new AnimationClip { Length = 9 });
        Place("Cook").AddSpeechBubbleSpeaker(ReactionType.Helper, m_Words.SceneObject, m_Bubble, "");
        Run(new SpeechBubbleSystem(Contexts));
    }

    /// <summary>
    /// Reactions are queued from left to right, one per frame. A part that begins with '+' empties
    /// the label first, so that a text written again afterwards would be noticed.
    /// </summary>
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
        // Each can be read.
        Wait(4);

        // In the row with '+' the label must stay empty: the second Hint, two frames after the
        // first, does not write its words again. The other rows expect the strongest remark that
        // can be said.
        Assert.Equal(reactions.Contains('+') ? "" : $"{heard} said", m_Words.Text);
        // Reactions are used up even when their remark loses, has no chance or has no config.
        Assert.Equal(0, Game.GetGroup(GameMatcher.SpeechBubbleReaction).Count);
    }

    /// <summary>
    /// Only Answer is configured to end with the next action, so a visit closes Answer but not
    /// News. Hiding works by name: "hide News" leaves Answer open. In "visit and ask" the new
    /// Answer arrives in the same frame as the visit and keeps the bubble open.
    /// </summary>
    [Theory]
    [InlineData("Answer", "", true)]
    [InlineData("Answer", "hide News", true)]
    [InlineData("Answer", "hide Answer", false)]
    [InlineData("Answer", "visit", false)]
    [InlineData("News", "visit", true)]
    [InlineData("Answer", "visit and ask", true)]
    public void A_remark_ends_when_it_is_no_longer_true(string remark, string then, bool isShown)
    {
        var (table, waitress) = (Place("Table"), Place("Waitress"));
        waitress.isAttendant = true;
        HelperUtils.AddSpeechBubble(Game, remark);
        // Long enough to be read.
        Wait(2);

        // "hide " has five characters, so then[5..] is the name of the remark to hide.
        if (then.StartsWith("hide", StringComparison.Ordinal))
            HelperUtils.HideSpeechBubble(Game, then[5..]);
        if (then.StartsWith("visit", StringComparison.Ordinal))
            table.ReplaceVisited(waitress.id.value);
        if (then.EndsWith("ask", StringComparison.Ordinal))
            HelperUtils.AddSpeechBubble(Game, "Answer");
        Step(2);

        Assert.Equal(isShown, m_Bubble.CurrentState()!.Name.EndsWith("start", StringComparison.Ordinal));
    }

    /// <summary>
    /// Hint is cut off by Answer after 1 or 4 seconds. After 1 second it does not count as said and
    /// is shown again; after 4 it does, and the repeated request leaves Answer in place.
    /// </summary>
    [Theory]
    [InlineData(1, "Hint said")]
    [InlineData(4, "Answer said")]
    public void An_explanation_that_nobody_could_read_is_repeated(int secondsShown, string heard)
    {
        HelperUtils.AddSpeechBubble(Game, "Hint");
        Wait(secondsShown);
        HelperUtils.AddSpeechBubble(Game, "Answer");
        Step(2);
        Assert.Equal(secondsShown > 3, SpeechBubbleSystem.HasBeenSaid("Hint"));

        HelperUtils.AddSpeechBubble(Game, "Hint");
        Wait(2);

        Assert.Equal(heard, m_Words.Text);
    }

    /// <summary>
    /// Both rows cut Hint off after one second. With the Staying suffix it returns by itself once
    /// Answer has had its time; without the suffix Answer keeps the label.
    /// </summary>
    [Theory]
    [InlineData(HelperUtils.Staying, "Hint")]
    [InlineData("", "Answer")]
    public void An_explanation_that_stays_true_is_said_again_after_an_answer(string suffix, string heard)
    {
        HelperUtils.AddSpeechBubble(Game, "Hint", layoutAnimSuffix: suffix);
        Wait(1);
        HelperUtils.AddSpeechBubble(Game, "Answer");
        Wait(1);
        Assert.Equal("Answer said", m_Words.Text);

        Wait(1);

        Assert.Equal($"{heard} said", m_Words.Text);
    }

    /// <summary>
    /// Answer replaces News after 0.2 seconds, whereas Hint has to wait: News is still there two
    /// seconds later and Hint follows within the next two. A waiting Hint that is hidden before its
    /// turn is dropped, so News remains.
    /// </summary>
    [Theory]
    [InlineData("Answer", "Answer", "Answer")]
    [InlineData("Hint", "News", "Hint")]
    [InlineData("Hint", "News", "News", true)]
    public void An_explanation_waits_until_the_last_one_could_be_read(
        string next, string heardAtOnce, string heardLater, bool isNoLongerTrue = false)
    {
        HelperUtils.AddSpeechBubble(Game, "News");
        Wait(0.2f);

        HelperUtils.AddSpeechBubble(Game, next);
        Wait(2);
        Assert.Equal($"{heardAtOnce} said", m_Words.Text);
        if (isNoLongerTrue)
            HelperUtils.HideSpeechBubble(Game, next);
        Wait(2);

        Assert.Equal($"{heardLater} said", m_Words.Text);
    }

    /// <summary>
    /// The remark about the stopped cook returns when the bubble closes, although nobody asks for
    /// it again. Once an entity with LevelEndDelay exists it no longer returns, and the label keeps
    /// the last answer.
    /// </summary>
    [Theory]
    [InlineData(false, "Frozen")]
    [InlineData(true, "Answer said")]
    public void Why_the_cook_has_stopped_is_said_again_until_the_shift_ends(bool hasEnded, string heard)
    {
        HelperUtils.AddSpeechBubble(Game, FreezeVenueHelperSystem.Remark);
        // Long enough to be read.
        Wait(4);
        HelperUtils.AddSpeechBubble(Game, "Answer");
        Wait(2);
        Assert.Equal("Answer said", m_Words.Text);
        if (hasEnded)
            Game.CreateEntity().AddLevelEndDelay(false);
        Step(2);

        // The bubble closes.
        m_Words.SceneObject.IsActive = false;
        // Switching off the label's object stands for the closing, so the system needs frames
        // afterwards to notice it and choose what comes next.
        Step(2);

        Assert.Equal(heard, m_Words.Text);
    }

    /// <summary>
    /// Two remarks compete here: the reason for the stop, which guests trigger again and again, and
    /// a staying Hint. Each must get its reading time before the other takes over, so the waits add
    /// up and cannot be changed singly.
    /// </summary>
    [Fact]
    public void An_explanation_can_be_read_while_guests_order_from_the_cook_who_has_stopped()
    {
        HelperUtils.AddSpeechBubble(Game, FreezeVenueHelperSystem.Remark);
        Wait(1);
        HelperUtils.AddSpeechBubble(Game, "Hint", layoutAnimSuffix: HelperUtils.Staying);
        Wait(1);
        HelperUtils.AddSpeechBubble(Game, FreezeVenueHelperSystem.Remark);
        Wait(1);
        Assert.Equal("Frozen", m_Words.Text);
        // Twice as long as usual when it is new.
        Wait(5.5f);
        Assert.Equal("Hint said", m_Words.Text);
        // It does not stay: the reason comes back.
        Assert.EndsWith("start", m_Bubble.CurrentState()!.Name, StringComparison.Ordinal);

        // Asking again must not cut Hint short: it is still shown after one second and gives way
        // to the reason within the next three.
        HelperUtils.AddSpeechBubble(Game, FreezeVenueHelperSystem.Remark);
        Wait(1);
        Assert.Equal("Hint said", m_Words.Text);
        Wait(3);
        Assert.Equal("Frozen", m_Words.Text);
    }

    /// <summary>
    /// The end of the level stops some remarks from returning, but hiding must still close an open
    /// bubble, hence the check for the init state.
    /// </summary>
    [Fact]
    public void What_is_no_longer_true_also_ends_after_the_shift()
    {
        HelperUtils.AddSpeechBubble(Game, "Answer");
        Step(2);
        Game.CreateEntity().AddLevelEndDelay(false);

        HelperUtils.HideSpeechBubble(Game, "Answer");
        Step(2);

        Assert.EndsWith("init", m_Bubble.CurrentState()!.Name, StringComparison.Ordinal);
    }

    /// <summary>
    /// Builds one JSON entry. The key with [VENUE] is tried before the default one: News has a text
    /// under both and says "News said", while the others have only the default. The bool is spelled
    /// out because C# would print "True", which is not JSON.
    /// </summary>
    private static string Line(string id, int priority, int percent, int pause, bool endsWithNextAction = false) => $$"""
        "{{id}}": { "StringKey": "{{id}}:[VENUE]", "DefaultDinerStringKey": "{{id}}:Said", "Priority": {{priority}},
            "ProbabilityPercent": {{percent}}, "CooldownMilliseconds": {{pause}},
            "EndsWithNextAction": {{(endsWithNextAction ? "true" : "false")}} }
        """;
}

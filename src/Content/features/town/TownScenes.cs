using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// What people in town do at their spots, and when they are tapped. Whoever plays one of these scenes is its
/// "character".
/// </summary>
internal sealed class TownScenes
{
    public const string Linger = "linger", Sit = "sit", Queue = "queue", Greet = "greet";

    /// <summary>At a spot where somebody does what he likes best: the "movement".</summary>
    public const string Busy = "busy";

    /// <summary>For gulls and ducks.</summary>
    public const string Rest = "rest";

    /// <summary>Over the lane, into the next region.</summary>
    public const string Cross = "cross";

    /// <summary>At the stop of the train, until it comes or he has waited enough.</summary>
    public const string AwaitTrain = "await_train";

    /// <summary>On the train.</summary>
    public const string Ride = "ride", WaveFromTrain = "wave_from_train";

    /// <summary>The train lets it off, the "follower".</summary>
    public const string Steam = "steam";

    /// <summary>A thing in town does it, the "target".</summary>
    public const string RingBuoy = "ring_buoy", StrikeHour = "strike_hour";

    /// <summary>Seconds that a line is to be seen.</summary>
    private const float LineTime = 3;

    private readonly StoryContent m_Story;

    public TownScenes(StoryContent story)
    {
        m_Story = story;
        AddLinger();
        Interrupt(Begin(Busy, "movement")).Then(Loop(Param.From("movement"), 6, 14));
        Interrupt(Begin(Sit)).Then(Loop(Param.Of("Sit"), 10, 20));
        Interrupt(Begin(AwaitTrain)).Then(Loop(Param.Of(TalkMovements.Listen), 25, 50));
        Begin(Rest).Wait(5, 15);
        AddQueue();
        AddGreet();
        var goal = Begin(Cross);
        goal.Graph.Needs(BindingType.Vector2, "goal");
        goal.Then(new CharacterPathToNode { character = Character, targetPositionParam = Param.From("goal") });
        Begin(Ride).Then(Play("Sit", CharacterAnimNode.PlayMode.StartLoopAndContinue));
        m_Story.Graph(Steam).Needs(BindingType.GameObject, "follower").Begin(holdsTown: false).Then(new SpawnNode
        {
            prefab = Param.Of(m_Story.Patterns.Dust), bindingName = "steam", setParent = true,
            parentParam = Param.From("follower"), overrideScale = true, worldScaleParam = Param.Of(0.45f, 0.45f),
        }).Wait(1.5f);
        AddBuoy();
        AddClock();
        Begin(WaveFromTrain).Then(Play("Wave")).Then(Play("Sit", CharacterAnimNode.PlayMode.StartLoopAndContinue));
    }

    private static NodeParam Character => Param.From("character");

    /// <summary>A tap may come at any moment.</summary>
    private static GraphStep Interrupt(GraphStep start) =>
        start.Then(new CharacterSetInterruptibleNode { gameObjectParam = Character });

    private static CharacterAnimNode Play(
        string movement, CharacterAnimNode.PlayMode mode = CharacterAnimNode.PlayMode.PlayOnce) => new()
    {
        character = Character, animName = Param.Of(movement), playMode = mode, silentFail = true,
    };

    private static CharacterAnimNode Loop(NodeParam movement, float least, float most) => new()
    {
        character = Character, animName = movement, playMode = CharacterAnimNode.PlayMode.LoopForSeconds,
        playTime = Param.Of(least, most), silentFail = true,
    };

    private GraphStep Begin(string name, params ReadOnlySpan<string> texts) => m_Story.Graph(name)
        .Needs(BindingType.GameObject, "character").Needs(BindingType.String, texts).Begin(holdsTown: false);

    /// <summary>He looks about, does this or that, and now and then he says what he thinks.</summary>
    private void AddLinger()
    {
        var mood = Interrupt(Begin(Linger))
            .Then(new RandBoolNode { bindingName = "isLeft" })
            .Then(new CharacterFaceDirectionNode { character = Character, faceLeft = Param.From("isLeft") })
            .Wait(1, 3)
            .Then(new RandStringNode
            {
                options = ["Think", "Wave", "Shrug", "Laugh", "Sigh"], weights = [3, 1, 1, 1, 1], bindingName = "mood",
            });
        mood.Then(new CharacterAnimNode { character = Character, animName = Param.From("mood"), silentFail = true })
            .Wait(4, 11);
        mood.Then(new RandomChoiceNode { weights = [6, 1] }).On("Choice 2").Then(new CharacterSpeechBubbleRandNode
        {
            character = Character, lifetime = LineTime,
            locIds = [.. Enumerable.Range(1, 6).Select(i => $"town:thought:{i}")],
        });
    }

    /// <summary>Until the spot that is "next" is free; then he goes there, which ends this scene.</summary>
    private void AddQueue()
    {
        var start = Begin(Queue);
        start.Graph.Needs(BindingType.GameObject, "next");
        Interrupt(start).Then(new QueueForHardpointNode { character = Character, nextHardpoint = Param.From("next") });
    }

    /// <summary>He turns to the player, answers by what he has been doing, and says one of his lines.</summary>
    private void AddGreet()
    {
        var start = Begin(Greet, "line1", "line2", "line3");
        var answered = start
            .Then(new GetValueTapAnimationNode { gameObjectParam = Character, bindingName = "answer" })
            .Then(new CharacterAnimNode { character = Character, animName = Param.From("answer"), silentFail = true });
        var line = new RandomChoiceNode { weights = [1, 1, 1] };
        start.Then(line);
        var said = new BooleanLogicNode { inputCount = 3, type = BooleanLogicNode.Type.OR };
        for (var i = 0; i < 3; i++)
        {
            new GraphStep(start.Graph, line, i).Then(new CharacterSpeechBubbleNode
            {
                character = Character, locId = Param.From($"line{i + 1}"), lifetime = Param.Of(LineTime),
            }).Then(said, i);
        }
        start.Graph.Join([answered, new GraphStep(start.Graph, said)]);
    }

    /// <summary>It rings, and sometimes something below it has an opinion.</summary>
    private void AddBuoy()
    {
        var start = m_Story.Graph(RingBuoy).Needs(BindingType.GameObject, "target")
            .Needs(BindingType.Vector2, "tapPosition").Begin(holdsTown: false);
        start.Then(Ring("event:/sfx/map/ambience/buoy"));
        start.Then(new SpawnNode
        {
            prefab = Param.Of(m_Story.Patterns.Splash), bindingName = "splash", overridePosition = true,
            worldPositionParam = Param.From("tapPosition"),
        }).Wait(1.2f);
        start.Then(new RandomChoiceNode { weights = [3, 1] }).On("Choice 2").Then(new GenericSpeechBubbleNode
        {
            position = Param.From("tapPosition"), locId = Param.Of("town:thought:buoy"), lifetime = Param.Of(1.6f),
        });
    }

    /// <summary>All gulls are up at once, and come down again where they like.</summary>
    private void AddClock()
    {
        var start = m_Story.Graph(StrikeHour).Needs(BindingType.GameObject, "target").Begin(holdsTown: false);
        start.Then(Ring("event:/sfx/map/ambience/clock"));
        foreach (var (i, bird) in new[] { "admiral", "gull", "other_gull" }.Index())
        {
            start.Then(new FindGameObjectNode
            {
                gameObjectName = Param.Of($"People/{bird}"), okIfNotFound = true, bindingName = bird,
            }).On("Found").Then(new CharacterPathFollowNode
            {
                character = Param.From(bird), isRunning = true, fastForwardIfOffscreen = false,
                pathPoints = [new(i * 3 - 2, 6 - i), new(4 - i * 4, 3 + i)],
            });
        }
    }

    private static AudioCreateNode Ring(string sound) =>
        new() { soundParam = Param.Of(sound), attachTo = Param.From("target") };
}

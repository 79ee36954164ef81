using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Scenes that people in town play at their spots, and when they are tapped. The variable "character" is the person who
/// plays the scene.
/// </summary>
internal sealed class TownScenes
{
    public const string Linger = "linger", Sit = "sit", Queue = "queue";

    /// <summary>Favourite activity at a spot, played as the animation "movement".</summary>
    public const string Busy = "busy";

    /// <summary>Scene of resting gulls and ducks.</summary>
    public const string Rest = "rest";

    /// <summary>Crosses the lane into the next region.</summary>
    public const string Cross = "cross";

    /// <summary>Waits at the train stop until the train comes, or for a limited time.</summary>
    public const string AwaitTrain = "await_train";

    /// <summary>Scenes on the train.</summary>
    public const string Ride = "ride", WaveFromTrain = "wave_from_train";

    /// <summary>Steam of the train, which drops its passenger, the "follower".</summary>
    public const string Steam = "steam";

    /// <summary>Scenes of an object in town, the "target".</summary>
    public const string RingBuoy = "ring_buoy", StrikeHour = "strike_hour";

    /// <summary>Seconds for which a line is visible.</summary>
    private const float LineTime = 3;

    /// <summary>Name in the ids of what anybody may say.</summary>
    private const string Anybody = "thought";

    private readonly StoryContent m_Story;

    public TownScenes(ContentBuild build)
    {
        m_Story = build.Get<StoryContent>();
        var lines = FindLines(build.Files);
        AddLinger([.. lines[Anybody]]);
        foreach (var person in lines.Where(static person => person.Key != Anybody))
            AddGreet(person.Key, [.. person]);
        Interrupt(Begin(Busy, "movement")).Then(Loop(Param.From("movement"), 6, 14));
        Interrupt(Begin(Sit)).Then(Loop(Param.Of("Sit"), 10, 20));
        Interrupt(Begin(AwaitTrain)).Then(Loop(Param.Of(TalkMovements.Listen), 25, 50));
        Begin(Rest).Wait(5, 15);
        AddQueue();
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

    /// <summary>Scene of a person who answers a tap with one of their lines.</summary>
    public static string Greet(string person) => $"greet_{person}";

    /// <summary>Ids of all lines "town:NAME:NUMBER", by name.</summary>
    private static ILookup<string, string> FindLines(ProjectFiles files) => files
        .ReadLines("features/town/texts/en.txt")
        .Select(static line => line.Split('=')[0].TrimEnd())
        .Where(static id => id.StartsWith("town:") && char.IsDigit(id[^1]))
        .ToLookup(static id => id.Split(':')[1]);

    /// <summary>Lets a tap interrupt the scene at any moment.</summary>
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

    /// <summary>Looks around, does random things, and now and then says something.</summary>
    private void AddLinger(string[] lines)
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
            character = Character, lifetime = LineTime, locIds = lines,
        });
    }

    /// <summary>Waits until the spot "next" is free, then goes there, which ends the scene.</summary>
    private void AddQueue()
    {
        var start = Begin(Queue);
        start.Graph.Needs(BindingType.GameObject, "next");
        Interrupt(start).Then(new QueueForHardpointNode { character = Character, nextHardpoint = Param.From("next") });
    }

    /// <summary>Turns to the player, plays the current activity as an answer, and says a line.</summary>
    private void AddGreet(string person, string[] lines)
    {
        var start = Begin(Greet(person));
        var answered = start
            .Then(new GetValueTapAnimationNode { gameObjectParam = Character, bindingName = "answer" })
            .Then(new CharacterAnimNode { character = Character, animName = Param.From("answer"), silentFail = true });
        var said = start.Then(new CharacterSpeechBubbleRandNode
        {
            character = Character, lifetime = LineTime, locIds = lines,
        });
        start.Graph.Join([answered, said]);
    }

    /// <summary>The buoy rings, and sometimes a creature below it reacts.</summary>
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

    /// <summary>All gulls fly up at once, and land again anywhere.</summary>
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

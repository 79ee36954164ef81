using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Scene of the story, between black bars. Each call adds the next event. People have their names in town: "odette",
/// "nell", "admiral"; places those of their rows.
/// </summary>
internal sealed class StoryScene
{
    /// <summary>Preferred positions of up to three people in front of a place.</summary>
    private static readonly Vector2[] s_Spots = [new(-1, -0.8f), new(1, -0.8f), new(0, -1.3f)];

    /// <summary>Positions from which no speech bubble covers the place: on its left and right, below it, beside a wide one.</summary>
    private static readonly Vector2[] s_SpeakerSpots =
        [new(-2.4f, -0.7f), new(2.4f, -0.7f), new(1.2f, -3.1f), new(-4.1f, -1.7f)];

    /// <summary>The same for the guests of a party, who stand in a loose row.</summary>
    private static readonly Vector2[] s_PartySpots =
    [
        new(-1, -0.8f), new(1, -0.8f), new(0, -1.3f), new(-4, -1.2f), new(-2, -1.2f), new(5, -0.8f), new(-3, -0.8f), new(4, -1.2f),
    ];

    /// <summary>Seconds for which a speech bubble stays, if nobody taps it away.</summary>
    private const float LineTime = 3;

    /// <summary>Longest way that people in view walk up, in world units.</summary>
    private const float LongestWalk = 4.5f;

    /// <summary>Height of a title above the middle of the picture. Its letters fall from below the upper bar.</summary>
    private const float TitleHeight = 1.7f;

    private readonly StoryContent m_Story;
    private readonly StoryPatterns m_Patterns;
    private GraphStep m_Last;

    /// <summary>Ways of the people in the scene, by their names. Start and end are equal for those who have arrived.</summary>
    private readonly Dictionary<string, (Vector2 Start, Vector2 End)> m_Ways = [];

    /// <summary>Steps after which those who are on their way to a place have arrived there.</summary>
    private readonly Dictionary<string, GraphStep> m_Arrivals = [];

    /// <summary>Place at which the camera is; null when it is elsewhere.</summary>
    private string? m_Seen;

    /// <summary>Values for the camera's next place that differ from the usual ones.</summary>
    private (string, NodeParam)[] m_View = [];

    /// <summary>Places of the people in the scene.</summary>
    private readonly Dictionary<string, string> m_Stands = [];

    private readonly LetterboxNode m_Bars;

    /// <summary>Lets passers-by leave at the start, before the cast arrives.</summary>
    private readonly CharacterInitNode m_Room = new();

    private bool m_Stays;

    public StoryScene(StoryContent story, GraphStep start)
    {
        (m_Story, m_Patterns) = (story, story.Patterns);
        m_Bars = new LetterboxNode { letterboxOnOff = LetterboxNode.LetterboxOnOff.ON };
        start.Then(m_Bars);
        m_Last = start.Then(m_Room);
        // Ends the scene: it runs after the last step has been added.
        story.WhenTownIsThere(_ =>
        {
            m_Last.Then(new LetterboxNode { letterboxOnOff = LetterboxNode.LetterboxOnOff.OFF });
            if (!m_Stays)
            {
                m_Last.Then(new CameraPanZoomNode
                {
                    cameraParams = Param.Of(Town.FirstPlace, Town.FirstZoom), whenQuiet = true,
                });
            }
        });
    }

    /// <summary>Leaves the camera at the place. Otherwise it returns to the usual view, in which no button covers a sign.</summary>
    public StoryScene Stay()
    {
        m_Stays = true;
        return this;
    }

    /// <summary>Sets how the camera shows the next place, for one that is high or has other things around it.</summary>
    /// <param name="zoom">Half of the visible height.</param>
    /// <param name="shift">From the place to the middle of the picture.</param>
    public StoryScene Frame(float zoom, Vector2 shift)
    {
        m_View = [("zoom", Param.Of(zoom)), ("shift", Param.Of(shift))];
        return this;
    }

    /// <summary>Moves the camera to the place, unless it is there already.</summary>
    public StoryScene Look(string place)
    {
        if (m_Seen == place)
            return this;
        m_Seen = place;
        return Play(m_Patterns.Look, [("place", Param.Of(place)), .. TakeView()]);
    }

    /// <summary>
    /// Brings the camera and all speakers to the place, then shows the conversation. The cast is in the order of its
    /// speakers.
    /// </summary>
    /// <param name="conversation">Name of the conversation.</param>
    public StoryScene Talk(string place, string conversation, params string[] cast)
    {
        if (Array.Exists(cast, who => m_Stands.GetValueOrDefault(who) != place))
        {
            Bring(place, cast, s_Spots, isAwaited: false);
            // The camera is there already, so they walk into view.
            if (m_Seen == place)
                m_Last = m_Last.Wait(1.5f);
        }
        m_Last = Look(place).m_Last.Then(new ConversationUINode { conversationNameParam = Param.Of(conversation) });
        return this;
    }

    /// <summary>Shows the new look of a place in a cloud of dust. It only changes the view, not the save.</summary>
    /// <param name="look">Empty for a place that changes with the progress of the story.</param>
    public StoryScene Reveal(string place, string look = "") =>
        Look(place).Play(m_Patterns.Reveal, ("place", Param.Of(place)), ("look", Param.Of(look)));

    /// <summary>Brings people who only speak later, so that they see what happens at the place.</summary>
    /// <param name="spot">Position of the first of them. See <see cref="Say"/>.</param>
    public StoryScene Gather(string place, int spot, params string[] people) =>
        Gather(place, s_SpeakerSpots[spot..], people);

    public StoryScene Gather(string place, Vector2[] spots, params string[] people)
    {
        Bring(place, people, spots);
        return Look(place);
    }

    /// <summary>Seats somebody who only speaks later at the place.</summary>
    /// <param name="seat">Offset from the place in the town's drawings.</param>
    public StoryScene Seat(string place, string who, Vector2 seat)
    {
        var init = new CharacterInitNode();
        // Before the camera moves, so that nobody is seen elsewhere first.
        m_Last = m_Last.Then(init).Then(new CharacterAnimNode
        {
            character = Param.From(who), animName = Param.Of("Sit"),
            playMode = CharacterAnimNode.PlayMode.StartLoopAndContinue,
        });
        m_Stands[who] = place;
        m_Story.WhenTownIsThere(ground =>
        {
            var at = ground.PlaceOf(place) + Town.Scale * Town.Local(seat.X, seat.Y);
            m_Ways[who] = (at, at);
            Add(init, ground.Person(who), at, isLeft: false);
            init.keepsClear.Add(at);
            m_Room.keepsClear.Add(at);
        });
        return Look(place);
    }

    /// <summary>Shows what somebody who stands at a place holds.</summary>
    public StoryScene Hold(string who, Sprite thing)
    {
        var held = new SpawnNode
        {
            prefab = Param.Of(m_Story.MakeLoot(thing)), bindingName = thing.Name, overridePosition = true,
        };
        AwaitArrivals(who);
        m_Last = m_Last.Then(held);
        m_Story.WhenTownIsThere(_ =>
        {
            var at = m_Ways[who].End;
            held.worldPositionParam = Param.Of(at.X + 0.3f, at.Y + 0.6f);
        });
        return this;
    }

    /// <summary>Lets a person in front of a place say something in a speech bubble.</summary>
    /// <param name="text">Id of a short text.</param>
    /// <param name="pose">Movement that fits the text. The speaker then goes on talking.</param>
    /// <param name="spot">Index of the speaker's position: 0 on the left, 1 on the right, 2 below the place, 3 beside a wide one.</param>
    public StoryScene Say(
        string place, string who, string text, string pose = TalkMovements.Talk, int spot = 0)
    {
        if (m_Stands.GetValueOrDefault(who) != place)
            Bring(place, [who], s_SpeakerSpots[spot..]);
        var ready = Look(place).m_Last.Wait(0.3f);
        if (m_Arrivals.Remove(who, out var arrival))
            ready = ready.Graph.Join([ready, arrival]);
        var (talk, listen) = TalkMovements.After(pose);
        if (pose == talk)
            ready.Then(Loop(talk));
        else
            ready.Then(new CharacterAnimNode { character = Param.From(who), animName = Param.Of(pose) }).Then(Loop(talk));
        m_Last = ready.Then(new CharacterSpeechBubbleNode
        {
            character = Param.From(who), locId = Param.Of(text), lifetime = Param.Of(LineTime),
        });
        m_Last.Then(Loop(listen));
        return this;

        CharacterAnimNode Loop(string movement) => new()
        {
            character = Param.From(who), animName = Param.Of(movement),
            playMode = CharacterAnimNode.PlayMode.StartLoopAndContinue,
        };
    }

    /// <summary>Somebody at the strength tester rings its bell, and the picture shakes.</summary>
    /// <param name="sound">Sound event of the blow.</param>
    public StoryScene Strike(string who, string sound)
    {
        const string game = "game";
        AwaitArrivals(who);
        var blow = m_Last.Then(new FindGameObjectNode { gameObjectName = Param.Of(Town.HammerGame), bindingName = game });
        blow.Then(new CharacterAnimNode { character = Param.From(who), animName = Param.Of("Hooray") });
        blow.Then(new SpineAnimNode
        {
            character = Param.From(game), animName = Param.Of("HitTop"), animSfxEvent = Param.Of(sound), dontMix = true,
        }).Then(new SpineAnimNode
        {
            character = Param.From(game), animName = Param.Of("Idle"),
            playMode = SpineAnimNode.PlayMode.StartLoopAndContinue,
        });
        m_Last = blow.Wait(0.1f).Then(new CameraShakeNode
        {
            customParam = Param.Of(true), magnitude = Param.Of(0.3f), roughness = Param.Of(10f),
            fadeInTime = Param.Of(0f), sustainTime = Param.Of(0.1f), fadeOutTime = Param.Of(0.4f),
        });
        return this;
    }

    /// <summary>Shows the sky above the roofs, in which it grows dark for fireworks.</summary>
    public StoryScene Fireworks()
    {
        m_Bars.hasNoBars = true;
        var sky = new Vector2(0, Town.FirstPlace.Y + 7.5f);
        m_Last = m_Last
            .Then(new CameraPanZoomNode
            {
                cameraParams = Param.Of(sky, Town.FirstZoom), time = Param.Of(1.2f),
            })
            .Then(new SpawnNode
            {
                prefab = Param.Of(m_Patterns.Fireworks), bindingName = "fireworks", overridePosition = true,
                worldPositionParam = Param.Of(sky.X, sky.Y),
            })
            .Wait(FireworksDisplay.FirstRocket);
        const float pause = 0.95f;
        for (var time = FireworksDisplay.FirstRocket; time < FireworksDisplay.LastRocket; time += pause)
        {
            m_Last = m_Last
                .Then(new AudioCreateNode { soundParam = Param.Of("event:/sfx/map/common_cutscene/fireworks_2") })
                .Wait(pause);
        }
        // It grows light on the way back to town.
        m_Last = m_Last.Then(new CameraPanZoomNode
        {
            cameraParams = Param.Of(Town.FirstPlace, Town.FirstZoom), time = Param.Of(1.2f),
        });
        return this;
    }

    /// <summary>The Admiral takes something from a place and flies off with it.</summary>
    /// <param name="loot">Sprite of the stolen thing.</param>
    /// <param name="spot">Where the thing lies, seen from the place.</param>
    public StoryScene Steal(string place, Sprite loot, Vector2 spot)
    {
        const string thief = "admiral";
        var init = new CharacterInitNode();
        var (comes, goes) = (Fly(), Fly());
        m_Story.WhenTownIsThere(ground =>
        {
            var at = ground.PlaceOf(place) + spot;
            var far = at + new Vector2(-4.5f, 5);
            Add(init, ground.Person(thief), far, isLeft: false);
            comes.pathPoints = [far, at];
            goes.pathPoints = [at, at + new Vector2(8, 6)];
        });
        m_Last = Look(place).m_Last
            .Then(new FindGroupSelectorNode { mapGroupParam = Param.Of(place), bindingName = "shop" })
            .Then(new ExtractPositionNode { prefab = Param.From("shop"), bindingName = "here" })
            .Then(new MathVec2Vec2OpNode
            {
                arg1Param = Param.From("here"), arg2Param = Param.Of(spot), outputBindingName = "here",
            })
            .Then(new SpawnNode
            {
                prefab = Param.Of(m_Story.MakeLoot(loot)), bindingName = "loot", overridePosition = true,
                worldPositionParam = Param.From("here"),
            })
            .Then(init).Then(comes)
            .Then(new FindGameObjectNode
            {
                gameObjectName = Param.Of("Height"), findUnderParent = true, parentGameObject = Param.From(thief),
                bindingName = "feet",
            })
            .Then(new ReparentGameObjectNode
            {
                gameObjectParam = Param.From("loot"), parentObjectParam = Param.From("feet"),
            })
            .Then(new TweenTransformNode
            {
                transformObjectParam = Param.From("loot"), targetPositionParam = Param.Of(-0.06f, 0.02f),
                enableScaleParam = Param.Of(false), enableZRotParam = Param.Of(false), tweenTimeParam = Param.Of(0.25f),
            })
            .Then(new AudioCreateNode { soundParam = Param.Of("event:/sfx/map/ambience/gulls") }).Wait(0.4f);
        m_Last.Then(new CameraFollowNode
        {
            gameObjectParam = Param.From(thief), zoom = Param.Of(5f), time = Param.Of(1.5f),
        });
        m_Last = m_Last.Then(goes);
        m_Seen = null;
        return Look(place);

        static CharacterPathFollowNode Fly() => new()
        {
            character = Param.From(thief), fastForwardIfOffscreen = false, isRunning = true,
        };
    }

    /// <summary>A boat comes in from the open sea.</summary>
    /// <param name="from">Positions in the town's drawings, like the next one.</param>
    public StoryScene Arrive(Sprite boat, Vector2 from, Vector2 to)
    {
        const string name = "boat";
        var (start, end) = (Town.ToWorld(from), Town.ToWorld(to));
        m_Last = m_Last
            .Then(new SpawnNode
            {
                prefab = Param.Of(m_Story.MakeLoot(boat)), bindingName = name, overridePosition = true,
                worldPositionParam = Param.Of(start.X, start.Y),
            })
            .Then(new TweenTransformNode
            {
                transformObjectParam = Param.From(name), isLocalPositionParam = Param.Of(false),
                targetPositionParam = Param.Of(end.X, end.Y), enableScaleParam = Param.Of(false),
                enableZRotParam = Param.Of(false), tweenTimeParam = Param.Of(2.5f),
            })
            .Wait(0.5f);
        return this;
    }

    /// <summary>Moves the camera to a bank of fog, which drifts apart.</summary>
    /// <param name="fog">Place of the fog.</param>
    public StoryScene Lift(string fog, string there = "default", string gone = "clear") => Look(fog).Play(
        m_Patterns.Lift, ("place", Param.Of(fog)), ("fog", Param.Of(there)), ("clear", Param.Of(gone)));

    /// <summary>Fades out and in again, and drops a title into the picture.</summary>
    /// <param name="text">Id of the text.</param>
    /// <param name="place">Place shown behind the title; null keeps the current view.</param>
    /// <param name="height">Of the title above the middle of the picture.</param>
    /// <param name="cast">Those who talk at the place next. They walk up below the title.</param>
    public StoryScene Title(string text, string? place = null, float height = TitleHeight, params string[] cast)
    {
        if (place is null)
            m_Last = m_Last.Then(Dusk(ParticleWipeNode.WipeOnOff.ON));
        else
            MoveInDark(place, cast);
        // The letters fall while it grows light.
        m_Last.Then(Dusk(ParticleWipeNode.WipeOnOff.OFF));
        m_Last = m_Last
            .Then(new FindGameObjectNode { gameObjectName = Param.Of("MainCamera"), bindingName = "camera" })
            .Then(new ExtractPositionNode { prefab = Param.From("camera"), bindingName = "eye" })
            .Then(new MathVec2Vec2OpNode
            {
                arg1Param = Param.From("eye"), arg2Param = Param.Of(0f, height), outputBindingName = "sky",
            })
            .Then(new TextDropNode
            {
                prefab = Param.Of(m_Patterns.TitleText), textLocId = text, bindingName = "title",
                worldPositionParam = Param.From("sky"),
            })
            .Wait(0.8f).Then(new DeleteNode { gameObjectParam = Param.From("title") });
        return this;
    }

    /// <summary>Moves the camera to the place behind a dark screen.</summary>
    public StoryScene Cut(string place)
    {
        MoveInDark(place);
        m_Last = m_Last.Then(Dusk(ParticleWipeNode.WipeOnOff.OFF));
        return this;
    }

    /// <summary>Moves the camera to a restaurant.</summary>
    public StoryScene Visit(int venueId)
    {
        m_Last = m_Last.Then(new CameraToVenueNode { venueId = Param.Of(venueId) });
        m_Seen = null;
        return this;
    }

    /// <summary>Shows the town as if the quest were complete, which it will be right after this scene.</summary>
    /// <param name="quest">Name of the quest in the town, such as "q13".</param>
    public StoryScene ShowComplete(string quest)
    {
        m_Last = m_Last.Then(new QuestStateOverrideNode
        {
            questLookupParam = Param.Of(quest), questState = MapQuestState.Complete,
        });
        return this;
    }

    /// <summary>Returns a step that fades the picture out, or in again.</summary>
    public static ParticleWipeNode Dusk(ParticleWipeNode.WipeOnOff onOff) => new()
    {
        wipeOnOff = onOff, fadeColor = Palette.Ink, fadeLength = 0.5f, textDelay = 0,
    };

    /// <summary>Adds custom steps.</summary>
    public StoryScene Do(Func<GraphStep, GraphStep> steps)
    {
        m_Last = steps(m_Last);
        m_Seen = null;
        return this;
    }

    /// <summary>
    /// People come to the place, the outermost with balloons, and jump for joy under confetti. The first of them may
    /// speak next.
    /// </summary>
    public StoryScene Party(string place, params string[] guests)
    {
        Bring(place, guests, s_PartySpots);
        Look(place);
        AwaitArrivals(guests);
        AddBalloons(guests, side: -1);
        AddBalloons(guests, side: 1);
        for (var i = 0; i < 2; i++)
        {
            var last = m_Last;
            m_Last = last.Graph.Join([.. guests.Select(guest => Rejoice(last, m_Patterns, guest))]);
        }
        return this;
    }

    /// <summary>Nell jumps for joy where she stands. If she is not in the scene yet, she walks up first.</summary>
    public StoryScene Cheer()
    {
        const string nell = "nell";
        if (!m_Stands.ContainsKey(nell))
        {
            Bring(m_Seen ?? throw new InvalidOperationException("Nell needs a place to cheer at."), [nell], s_Spots[1..]);
            AwaitArrivals(nell);
        }
        m_Last = Rejoice(m_Last, m_Patterns);
        return this;
    }

    /// <summary>
    /// Nell jumps for joy wherever she is in town. The player may be looking at something else, so the confetti falls in the
    /// middle of the picture.
    /// </summary>
    public static void CheerInTown(StoryContent story, GraphStep start)
    {
        var init = new CharacterInitNode();
        story.WhenTownIsThere(ground => init.charactersToFind.Add(ground.Person("nell")));
        Rejoice(
            start.Then(init).Then(new FindGameObjectNode { gameObjectName = Param.Of("MainCamera"), bindingName = "camera" }),
            story.Patterns, under: "camera");
    }

    /// <param name="under">Object below which the confetti falls; null for the person.</param>
    private static GraphStep Rejoice(GraphStep last, StoryPatterns patterns, string who = "nell", string? under = null)
    {
        var (person, feet) = (Param.From(who), $"feet of {who}");
        var seen = last.Then(new ExtractPositionNode { prefab = Param.From(under ?? who), bindingName = feet });
        seen.Then(new SpawnNode
        {
            prefab = Param.Of(patterns.Confetti), bindingName = $"confetti of {who}", overridePosition = true,
            worldPositionParam = Param.From(feet),
        });
        return seen.Then(new CharacterAnimNode
        {
            character = person, animName = Param.Of("Hooray"),
            animSfxEvent = Param.Of("event:/sfx/map/common_ui/map_object_construction_finish"),
        });
    }

    private static void Add(CharacterInitNode node, SceneObject who, Vector2 place, bool isLeft, Vector2? goal = null)
    {
        node.charactersToFind.Add(who);
        node.positionInfo.Add(new()
        {
            warpToPos = true, worldPos = place, facingLeft = isLeft, goal = goal ?? place,
            longestWalk = goal is null ? 0 : LongestWalk,
        });
    }

    private void AwaitArrivals(params string[] people)
    {
        var last = m_Last;
        m_Last = last.Graph.Join([last, .. people.Select(who => m_Arrivals[who])]);
        foreach (var who in people)
            m_Arrivals.Remove(who);
    }

    /// <param name="side">-1 for the guest on the left, 1 for the one on the right.</param>
    private void AddBalloons(string[] guests, int side)
    {
        var balloons = new SpawnNode
        {
            prefab = Param.Of(m_Story.MakeLoot(m_Story.Patterns.Balloons)), bindingName = $"balloons {side}",
            overridePosition = true,
        };
        m_Last = m_Last.Then(balloons);
        m_Story.WhenTownIsThere(_ =>
        {
            var holder = guests.Select(guest => m_Ways[guest].End).MaxBy(end => side * end.X);
            balloons.worldPositionParam = Param.Of(holder.X + side * 0.34f, holder.Y + 0.32f);
        });
    }

    /// <summary>
    /// People walk up from where they are, or appear a little way off, while the scene goes on. Others make room.
    /// </summary>
    /// <param name="spots">Preferred positions, in the order of the cast.</param>
    /// <param name="isAwaited">Whether the scene can only end after they have arrived.</param>
    private void Bring(string place, string[] cast, Vector2[] spots, bool isAwaited = true)
    {
        if (cast.Length == 0)
            return;
        var init = new CharacterInitNode();
        m_Last = m_Last.Then(init);
        m_Story.WhenTownIsThere(_ =>
        {
            foreach (var (who, way) in m_Ways.ToArray())
                m_Ways[who] = (way.End, way.End);
        });
        foreach (var (i, who) in cast.Index())
        {
            m_Stands[who] = place;
            var spot = spots[i];
            var walk = new CharacterPathFollowNode
            {
                character = Param.From(who), fastForwardIfOffscreen = false, isRunning = true, findsWay = true,
                exitNodeNow = !isAwaited,
            };
            var arrival = m_Last.Then(walk);
            if (isAwaited)
                m_Arrivals[who] = arrival;
            m_Story.WhenTownIsThere(ground =>
            {
                m_Ways.Remove(who);
                walk.pathPoints = ground.FindWay(ground.MeetingAt(place) + spot, spot, m_Ways.Values)
                    ?? throw new InvalidDataException($"There is no ground at {place} where {who} could be seen.");
                m_Ways.Add(who, (walk.pathPoints[0], walk.pathPoints[^1]));
                Add(init, ground.Person(who), walk.pathPoints[0], isLeft: spot.X > 0, walk.pathPoints[^1]);
                init.keepsClear.Add(walk.pathPoints[^1]);
                m_Room.keepsClear.Add(walk.pathPoints[^1]);
                m_Room.expected.Add(ground.Person(who));
            });
        }
    }

    private void MoveInDark(string place, params string[] cast)
    {
        m_Last = m_Last.Then(Dusk(ParticleWipeNode.WipeOnOff.ON));
        m_Seen = place;
        Play(m_Patterns.Look, [("place", Param.Of(place)), ("time", Param.Of(0.1f)), .. TakeView()]);
        Bring(place, cast, s_Spots, isAwaited: false);
    }

    private (string, NodeParam)[] TakeView()
    {
        var view = m_View;
        m_View = [];
        return view;
    }

    private StoryScene Play(GraphDraft pattern, params (string, NodeParam)[] values)
    {
        m_Last = m_Last.Play(pattern, values);
        return this;
    }
}

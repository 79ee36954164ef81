/*
 * Builds the opening scene as a chain of graph steps, together with the objects that these steps
 * show. RowIn spawns fog and boat and moves the boat to its landing; after a cut to the diner two
 * people speak, and LiftFog clears the fog. Steps find spawned objects by binding name, so "fog"
 * and "boat" must be spawned before a later step asks for them. Each object is drafted with Begin,
 * filled through Part or Steam, and put into the story bundle by Finish.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Opening scene: Nell rows in with a pot of coffee, whose steam clears a hole in the fog.</summary>
internal sealed class Prologue(ContentBuild build)
{
    /// <summary>Place where the story begins.</summary>
    private const string Place = "diner_terrace";

    /// <summary>Orthographic size of the camera: half of the visible height.</summary>
    private const float Zoom = 4.6f;

    /// <summary>
    /// Times both the boat's movement and the bubble, which starts 1 second later and so stays for
    /// 4 - 1 = 3 seconds. At 1 or less the bubble would have no time left.
    /// </summary>
    private const float SecondsOfRowing = 4;

    private static readonly SortingLayer s_Air = SortingLayer.Named("World Particles");
    private static readonly Vector2 s_Sea = Town.ToWorld(new(1940, 470)), s_Landing = Town.ToWorld(new(1630, 508));
    private static readonly Vector2 s_Diner = Town.ToWorld(new(506, 800));

    /// <summary>Town pixels from the centre, which stays thin enough to see people.</summary>
    private static readonly (int Shape, float X, float Y, float Size, float Strength)[] s_Clouds =
    [
        (1, -380, -200, 1.3f, 0.9f), (2, -60, -270, -1.3f, 0.9f), (3, 330, -210, 1.3f, 0.9f), (1, -430, 40, -1.2f, 0.85f),
        (2, 440, 30, 1.2f, 0.85f), (3, -260, 230, 1.3f, 0.9f), (1, 130, 250, -1.4f, 0.9f), (2, 0, -20, 1.5f, 0.4f),
    ];

    private readonly Artwork m_Art = build.Art("story");
    private readonly Artwork m_Town = build.Art("town");

    public void Add() => build.Get<StoryContent>().Scene("prologue")
        .Do(RowIn)
        .Cut(Place)
        // Nell has left the boat.
        .Do(static start => start.Then(new DeleteNode { gameObjectParam = Param.From("boat") }))
        .Say(Place, "finn", "story:prologue:finn")
        .Say(Place, "nell", "story:prologue:coffee", spot: 1)
        .Do(LiftFog)
        .Cheer();

    private GraphStep RowIn(GraphStep start)
    {
        // Everything is placed between switching the dusk on and off, so that nobody sees objects
        // appear or the camera move. The camera looks at the middle of the boat's route.
        var seen = start.Then(StoryScene.Dusk(ParticleWipeNode.WipeOnOff.ON))
            .Then(new CharacterInitNode { hideOtherPeople = true })
            .Then(Spawn(MakeFog(), "fog", s_Diner)).Then(Spawn(MakeBoat(), "boat", s_Sea))
            .Then(new CameraPanZoomNode
            {
                cameraParams = Param.Of((s_Sea + s_Landing) / 2, Zoom), time = Param.Of(0.1f),
            })
            .Then(StoryScene.Dusk(ParticleWipeNode.WipeOnOff.OFF));
        // This branches off beside the rowing: both follow the same step, but only the rowing is
        // returned. The rest of the scene therefore waits for the boat and not for the bubble.
        seen.Wait(1).Then(new GenericSpeechBubbleNode
        {
            root = Param.From("boat"), position = Param.Of(0.2f, 1.7f), locId = Param.Of("story:prologue:nell"),
            lifetime = Param.Of(SecondsOfRowing - 1),
        });
        return seen.Then(new TweenTransformNode
        {
            transformObjectParam = Param.From("boat"), isLocalPositionParam = Param.Of(false),
            targetPositionParam = Param.Of(s_Landing), enableScaleParam = Param.Of(false),
            enableZRotParam = Param.Of(false), tweenTimeParam = Param.Of(SecondsOfRowing),
            tweenType = ValueTween.Type.Quad_EaseOut,
        }).Wait(0.6f);
    }

    private GraphStep LiftFog(GraphStep start) => start
        .Then(Spawn(MakePot(), "pot", s_Diner + new Vector2(0.2f, -1.1f)))
        .Wait(1.2f)
        .Then(new FogOfWarClearNode { fogOfWarRootParam = Param.From("fog") });

    private static SpawnNode Spawn(SceneObject template, string name, Vector2 place) => new()
    {
        prefab = Param.Of(template), bindingName = name, overridePosition = true, worldPositionParam = Param.Of(place),
    };

    /// <summary>Creates an object whose children use town pixels. Its own scale is 1, for speech bubbles.</summary>
    private static SceneObject Begin(string name, int order)
    {
        // The outer object gets the name and keeps scale 1, while the inner one carries the town
        // scale. Callers add children to the inner one, and Finish bundles its parent.
        var all = SceneObject.Draft("All", SceneObject.Draft(name));
        all.Transform.LocalScale = new Vector3(Town.Scale, Town.Scale, 1);
        // Sorts the object as a whole: the boat has 4, the fog 5 and the pot 6, so the fog covers
        // the boat and the pot stands in front of it.
        var group = all.AddComponent<SortingGroup>();
        (group.SortingLayer, group.SortingOrder) = (s_Air, order);
        return all;
    }

    private SceneObject Finish(SceneObject all) => build.Bundle(StoryContent.Bundle).Add(all.Parent!.Name, all.Parent);

    private static SceneObject Part(
        SceneObject owner, Artwork art, string drawing, float x = 0, float y = 0, float size = 1)
    {
        var part = SceneObject.Draft(drawing, owner);
        // Pixels count downwards but the world upwards, so y changes its sign: a cloud at y -200
        // ends up above the centre.
        part.Transform.LocalPosition = new Vector3(x, -y, 0) / Artwork.PixelsPerUnit;
        // A negative size mirrors the drawing: -1.3 becomes a scale of -1.3 across and 1.3
        // upwards.
        part.Transform.LocalScale = new Vector3(size, Math.Abs(size), 1);
        var shown = part.AddComponent<SpriteRenderer>();
        (shown.Sprite, shown.SortingOrder) = (art.SpriteOf(drawing), owner.Children.Count);
        return part;
    }

    private SceneObject MakeFog()
    {
        var fog = Begin("prologue_fog", 5);
        foreach (var (shape, x, y, size, strength) in s_Clouds)
        {
            Part(fog, m_Town, $"fog-{shape}", x, y, size).GetComponent<SpriteRenderer>()!.Colour =
                Colour.White.WithAlpha(strength);
        }
        return Finish(fog);
    }

    private SceneObject MakeBoat()
    {
        const int stroke = 1400;
        var boat = Begin("prologue_boat", 4);
        // The order of the following calls is the drawing order, because each part takes the
        // hull's growing count of children. Nell and the pot come between the back and the front
        // of the boat, so they sit inside it.
        var hull = SceneObject.Draft("Hull", boat);
        Part(hull, m_Art, "rowed-back");
        var nell = SceneObject.Draft("Nell", hull);
        (nell.Transform.LocalPosition, nell.Transform.LocalScale) = (new Vector3(0.05f, 0.08f, 0), new Vector3(0.36f, 0.36f, 1));
        var figure = nell.AddComponent<SkeletonAnimation>();
        (figure.Data, figure.SortingOrder) = (build.Get<NellContent>().Skeleton, hull.Children.Count);
        (figure.m_AnimationName, figure.loop) = (NellContent.Idle, true);
        NellContent.Dress(nell);
        Steam(Part(hull, m_Art, "coffee-pot", -58, -26, 0.7f));
        Part(hull, m_Art, "rowed-front");
        var oar = Part(hull, m_Art, "oar", 10, -12);
        // The clip moves the hull and not the root, which RowIn moves with its tween. Its first
        // and last keys are equal, so that the loop does not jump: the oar turns from -16 to 20 at
        // 700 and is back at 1400.
        boat.Parent!.AddComponent<Animator>().Data = build.Bundle(StoryContent.Bundle).Add(
            "prologue_boat_clips", new AnimatorData().AddState("row", new ClipDraft(boat.Parent)
                .Move(hull, (0, default), (stroke / 2, new Vector2(0, 0.05f), Ease.InOutSine), (stroke, default, Ease.InOutSine))
                .Turn(oar, (0, -16), (stroke / 2, 20, Ease.InOutSine), (stroke, -16, Ease.InOutSine))
                .Finish(), loops: true));
        return Finish(boat);
    }

    private SceneObject MakePot()
    {
        var pot = Begin("prologue_pot", 6);
        Steam(Part(pot, m_Art, "coffee-pot", size: 0.8f));
        return Finish(pot);
    }

    private void Steam(SceneObject pot)
    {
        var steam = SceneObject.Draft("Steam", pot);
        steam.Transform.LocalPosition = new Vector3(0, 60 / Artwork.PixelsPerUnit, 0);
        var cloud = steam.AddComponent<ParticleEmitter>();
        (cloud.Rate, cloud.Loops, cloud.Sprites) = (5, true, [m_Town.SpriteOf("steam")]);
        (cloud.Life, cloud.Speed, cloud.Opening) = (new Spread(1.2f, 2), new Spread(0.5f, 1), 50);
        (cloud.Size, cloud.SortingLayer, cloud.SortingOrder) = (new Spread(0.8f, 1.4f), s_Air, 7);
        // Puffs have alpha 0 at both ends of their life and are opaque at 0.2, so they do not pop
        // up or vanish suddenly.
        cloud.ColourOverLife = new ColourRow(
            new ColourKey(0, Colour.White.WithAlpha(0)), new ColourKey(0.2f, Colour.White),
            new ColourKey(1, Colour.White.WithAlpha(0)));
    }
}

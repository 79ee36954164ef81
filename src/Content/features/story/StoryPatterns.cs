/*
 * Builds once what the scenes of the story share: three small graphs that move the camera, change
 * a place and clear fog, and the objects that get spawned in town. The constructor does all the
 * work, and the properties only hand out its results. Each graph declares named bindings, and
 * `StoryScene` plays it with values under the same names, so a renamed binding must change in both
 * classes. Objects go into the story's bundle as they are made, and must exist before a graph that
 * spawns them is built.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Short scenes with bindings, from which <see cref="StoryScene"/> builds others, and the templates that they spawn in
/// town.
/// </summary>
internal sealed class StoryPatterns
{
    /// <summary>Orthographic size of the camera in a close-up: half of the visible height.</summary>
    private const float Near = 4.6f;

    /// <summary>
    /// Shared by dust, confetti and splash. The title has a layer of its own.
    /// </summary>
    private static readonly SortingLayer s_Air = SortingLayer.Named("World Particles");

    public StoryPatterns(StoryContent story, ContentBuild build)
    {
        var bundle = build.Bundle(StoryContent.Bundle);
        Balloons = build.Art("town/building").SpriteOf("balloons-held");
        // Has to come before `AddReveal`, which puts the value of `Dust` into its spawn step at
        // once; in the other order the step would get null.
        Dust = MakeDust(build, bundle);
        Confetti = MakeConfetti(build, bundle);
        Splash = MakeSplash(build, bundle);
        TitleText = MakeTitle(bundle);
        Fireworks = new FireworksDisplay(build).AddTo(bundle);

        // Only the place is required. `StoryScene.Frame` replaces zoom and shift for one move, and
        // a move behind a dark screen passes a time of 0.1 instead of 1.2.
        Look = story.Graph("look").Needs(BindingType.MapGroup, "place")
            .Takes(BindingType.Float, "zoom", Param.Of(Near)).Takes(BindingType.Float, "time", Param.Of(1.2f))
            .Takes(BindingType.Vector2, "shift", Param.Of(0f, 0f));
        // Adds the shift to the place's position and centres the camera there. A place at (10, 4)
        // with a shift of (0, 1.5) gives the middle (10, 5.5); at the default zoom the picture
        // then reaches from 0.9 to 10.1 in height.
        GoTo(Look.Begin(holdsTown: false));
        Reveal = story.Graph("reveal").Needs(BindingType.MapGroup, "place").Takes(BindingType.MapState, "look");
        AddReveal(Reveal.Begin(holdsTown: false));
        // Both looks are required: "fog" selects the child object that is cleared, "clear" is the
        // state that the place gets afterwards.
        Lift = story.Graph("lift").Needs(BindingType.MapGroup, "place").Needs(BindingType.MapState, "fog", "clear");
        AddLift(Lift.Begin(holdsTown: false));
    }

    public GraphDraft Look { get; }

    public GraphDraft Reveal { get; }

    public GraphDraft Lift { get; }

    /// <summary>
    /// A plain sprite, unlike the templates below: `StoryScene` passes it through `MakeLoot` before
    /// it can be spawned.
    /// </summary>
    public Sprite Balloons { get; }

    public SceneObject Dust { get; }

    public SceneObject Confetti { get; }

    public SceneObject Splash { get; }

    public SceneObject TitleText { get; }

    public SceneObject Fireworks { get; }

    /// <summary>Stores the place as "thing" and its position as "at".</summary>
    private static GraphStep GoTo(GraphStep step) => step
        .Then(new FindGroupSelectorNode { mapGroupParam = Param.From("place"), bindingName = "thing" })
        .Then(new ExtractPositionNode { prefab = Param.From("thing"), bindingName = "at" })
        .Then(new MathVec2Vec2OpNode
        {
            arg1Param = Param.From("at"), arg2Param = Param.From("shift"), outputBindingName = "middle",
        })
        .Then(new MakeCameraParamsNode
        {
            posParam = Param.From("middle"), zoomParam = Param.From("zoom"), outputBindingName = "view",
        })
        .Then(new CameraPanZoomNode { cameraParams = Param.From("view"), time = Param.From("time") });

    /// <summary>
    /// Not static, unlike the builders of the other two graphs, because it reads `Dust`.
    /// </summary>
    private void AddReveal(GraphStep start)
    {
        // The wait lets the dust cover the place before it changes. Puffs reach full size after
        // 30% of their life, at most 0.36 seconds, and the shortest-lived last 0.7, so at 0.5
        // seconds all are large and none has gone.
        var shown = start
            .Then(new FindGroupSelectorNode { mapGroupParam = Param.From("place"), bindingName = "thing" })
            .Then(new ExtractPositionNode { prefab = Param.From("thing"), bindingName = "at" })
            .Then(new SpawnNode
            {
                prefab = Param.Of(Dust), bindingName = "dust", overridePosition = true,
                worldPositionParam = Param.From("at"),
            })
            .Wait(0.5f);
        var changed = shown.Then(new MapGroupStateNode
        {
            mapGroupParam = Param.From("place"), mapStateParam = Param.From("look"), useSelectionUI = false,
            clientChangeOnly = true, flourishSfx = Param.Of("event:/sfx/map/common_ui/map_object_construction_finish"),
        });
        // Branches off `shown`, not `changed`, so that the object bounces while its look changes.
        var punched = shown.Then(new PunchScaleNode
        {
            gameObjectParam = Param.From("thing"), punchStrengthParam = Param.Of(1.6f),
        });
        // Goes on when both branches are done, then leaves time to see the result. With the first
        // wait, the graph takes at least 1.3 seconds.
        start.Graph.Join([changed, punched]).Wait(0.8f);
    }

    /// <summary>Fog banks are places with the looks "there" and "gone".</summary>
    private static void AddLift(GraphStep start) => start
        .Then(new FindGroupSelectorNode
        {
            mapGroupParam = Param.From("place"), findChildState = true, mapStateParam = Param.From("fog"),
            bindingName = "cloud",
        })
        .Then(new FogOfWarClearNode { fogOfWarRootParam = Param.From("cloud") })
        .Then(new MapGroupStateNode
        {
            mapGroupParam = Param.From("place"), mapStateParam = Param.From("clear"), useSelectionUI = false,
            clientChangeOnly = true, transitionStyleOverride = true,
        });

    private static SceneObject MakeDust(ContentBuild build, BundleDraft bundle)
    {
        var made = SceneObject.Draft("story_dust");
        var dust = made.AddComponent<ParticleEmitter>();
        (dust.Bursts, dust.Sprites) = ([new Burst(0, 10)], [build.Art("town/building").SpriteOf("dust-puff")]);
        (dust.Life, dust.Speed, dust.Opening) = (new Spread(0.7f, 1.2f), new Spread(0.8f, 2.6f), 360);
        (dust.Size, dust.Spin, dust.SortingLayer) = (new Spread(0.7f, 1.3f), new Spread(-40, 40), s_Air);
        dust.SizeOverLife = new Curve(new CurveKey(0, 0.4f), new CurveKey(0.3f, 1), new CurveKey(1, 1.5f));
        // Opaque while the puff grows to full size, then fading to nothing as it swells further,
        // so no puff vanishes abruptly.
        dust.ColourOverLife = new ColourRow(
            new ColourKey(0, Colour.White), new ColourKey(0.3f, Colour.White), new ColourKey(1, Colour.White.WithAlpha(0)));
        return bundle.Add(made.Name, made);
    }

    /// <summary>
    /// One burst of 72 pieces: four emitters with 18 each. Every colour needs its own emitter,
    /// since the fade in `ColourOverLife` contains the colour.
    /// </summary>
    private static SceneObject MakeConfetti(ContentBuild build, BundleDraft bundle)
    {
        var made = SceneObject.Draft("story_confetti");
        foreach (var colour in new[] { Palette.Coral, Palette.Butter, Palette.Teal, Palette.White })
        {
            // A child of the template, so that spawning the one object sets off all four colours.
            var paper = SceneObject.Draft("Paper", made).AddComponent<ParticleEmitter>();
            (paper.Bursts, paper.Sprites) = ([new Burst(0, 18)], [build.Kit.SpriteOf("confetti")]);
            (paper.Life, paper.Speed, paper.Opening) = (new Spread(0.9f, 1.7f), new Spread(3, 8), 360);
            (paper.Gravity, paper.Size, paper.Spin) = (5, new Spread(1.6f, 2.6f), new Spread(-360, 360));
            (paper.SortingLayer, paper.SortingOrder) = (s_Air, 20);
            // Pieces stay invisible for 4% of their life, 0.036 to 0.068 seconds, in which they
            // spread, and are opaque at 8%. The transparent keys keep the paper's own colour, so
            // only the opacity changes.
            paper.ColourOverLife = new ColourRow(
                // At first, all lie on one another.
                new ColourKey(0, colour.WithAlpha(0)), new ColourKey(0.04f, colour.WithAlpha(0)),
                new ColourKey(0.08f, colour), new ColourKey(0.8f, colour), new ColourKey(1, colour.WithAlpha(0)));
        }
        return bundle.Add(made.Name, made);
    }

    /// <summary>
    /// Nine drops within 120 degrees rather than the full circle of dust and confetti. They have no
    /// fade; their short life of at most 0.8 seconds ends them.
    /// </summary>
    private static SceneObject MakeSplash(ContentBuild build, BundleDraft bundle)
    {
        var made = SceneObject.Draft("story_splash");
        var drops = made.AddComponent<ParticleEmitter>();
        (drops.Bursts, drops.Sprites) = ([new Burst(0, 9)], [build.Art("town").SpriteOf("sparkle-2")]);
        (drops.Life, drops.Speed, drops.Opening) = (new Spread(0.4f, 0.8f), new Spread(1, 2.4f), 120);
        (drops.Gravity, drops.Size, drops.SortingLayer) = (4, new Spread(0.2f, 0.4f), s_Air);
        return bundle.Add(made.Name, made);
    }

    /// <summary>
    /// The label has no text here: `StoryScene.Title` gives the text's id to the step that spawns
    /// it, so one template serves all titles.
    /// </summary>
    private static SceneObject MakeTitle(BundleDraft bundle)
    {
        var made = SceneObject.Draft("story_title");
        var text = made.AddComponent<WorldLabel>();
        // `with` makes a changed copy, so other users of the headline style are not affected.
        var style = TextStyle.Headline with { Size = 100, Contour = Palette.Ink, ContourWidth = 10 };
        style.ApplyTo(text.Block, 1 / Artwork.PixelsPerUnit);
        (text.Size, text.SortingLayer, text.SortingOrder) = (new Vector2(14, 2), SortingLayer.Named("World UI"), 30);
        made.AddComponent<TextMeshDrop>();
        return bundle.Add(made.Name, made);
    }
}

/*
 * Builds the templates once, when an instance is made: the property initializers run in their
 * written order, and each calls a static Make method. Such a method drafts an object, adds its
 * components and registers it in the bundle under its own name. The scenes then only pass these
 * templates to their spawn nodes. The splash and the people are not made here but fetched from
 * bundles.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Templates that the sample cutscenes put into the town.</summary>
internal sealed class SampleThings(ContentBuild build, BundleDraft bundle, SkeletonData buoy)
{
    /// <summary>
    /// Made together with this object and given a bundle of its own; Frames reads its result.
    /// </summary>
    private readonly MovingThings m_Moving = new(build, build.Bundle("bundle_gallery_moving"));

    /// <summary>
    /// Lets a scene reach other content, such as the story graphs that NestingCutscene gets through
    /// it.
    /// </summary>
    public ContentBuild Build => build;

    /// <summary>Buoy that can be tapped, with stars around it.</summary>
    public SceneObject Thing { get; } = MakeThing(build, bundle);

    /// <summary>Skeletal buoy with the animations "Rock", "Ring" and "Hop".</summary>
    public SceneObject Figure { get; } = MakeFigure(bundle, buoy);

    /// <summary>Frame-by-frame animation with the label "strike".</summary>
    public FlashAnimRTData Frames => m_Moving.Strength;

    /// <summary>Clip "Grow", which raises the event "grown".</summary>
    public AnimatorData Clips { get; } = MakeClips(bundle);

    /// <summary>
    /// Bare object with nothing but a camera component.
    /// </summary>
    public SceneObject Camera { get; } = MakeCamera(bundle);

    /// <summary>Dropping letters.</summary>
    public SceneObject Letters { get; } = MakeLetters(bundle);

    /// <summary>Place where a person in town can stand.</summary>
    public SceneObject Spot { get; } = MakeSpot(bundle);

    /// <summary>Needed to show <see cref="Splash"/>.</summary>
    public SceneObject SplashManager { get; } = MakeSplashManager(bundle);

    /// <summary>
    /// Fetched while the instance is being made, so "gallery_splash" must be obtainable from the
    /// bundle by then.
    /// </summary>
    public SceneObject Splash { get; } = bundle.Get<SceneObject>("gallery_splash");

    /// <summary>Template of a person of the town, by name.</summary>
    public SceneObject Person(string name)
    {
        // The result is dropped: the call is made for its effect, before the map bundle is asked
        // for the person. The name "milo", for example, leads to the template "town_milo".
        build.Get<TownContent>();
        return build.Bundle(ScenePaths.kMap.bundle!).Get<SceneObject>($"town_{name}");
    }

    private static SceneObject MakeCamera(BundleDraft bundle)
    {
        var camera = SceneObject.Draft("trial_camera");
        camera.AddComponent<Camera>();
        return bundle.Add(camera.Name, camera);
    }

    private static SceneObject MakeLetters(BundleDraft bundle)
    {
        // World units per pixel. The label's box of 400 by 80 pixels and its text style are both
        // scaled by it, so letters and box keep their proportion.
        const float unit = 1 / Artwork.PixelsPerUnit;
        var letters = SceneObject.Draft("trial_letters");
        var label = letters.AddComponent<WorldLabel>();
        (label.Size, label.Colour, label.SortingLayer) =
            (new Vector2(400, 80) * unit, Palette.White, SortingLayer.Named("World UI"));
        TextStyle.TitleOn(Tone.Grape, 60).ApplyTo(label.Block, unit);
        var drop = letters.AddComponent<TextMeshDrop>();
        (drop.DropTime, drop.TimeDiff) = (0.3f, 0.05f);
        return bundle.Add(letters.Name, letters);
    }

    /// <summary>
    /// The tag expression and its parsed form both come from the text "trial". Change them
    /// together, or the cached form no longer matches the expression.
    /// </summary>
    private static SceneObject MakeSpot(BundleDraft bundle)
    {
        var spot = SceneObject.Draft("trial_spot");
        // People only go to this spot when a scene sends them.
        var made = spot.AddComponent<MapHardpoint>();
        (made.characterTagExpression, made.cachedRpnTags) = ("trial", TagsEval.ParseToRPN("trial"));
        return bundle.Add(spot.Name, spot);
    }

    /// <summary>
    /// The manager holds a prefab that is fetched from the same bundle, so "gallery_splash_node"
    /// has to be obtainable before this runs.
    /// </summary>
    private static SceneObject MakeSplashManager(BundleDraft bundle)
    {
        var manager = SceneObject.Draft("trial_splashes");
        manager.AddComponent<SplatScreenManager>().splatScreenNodePrefab =
            bundle.Get<SceneObject>("gallery_splash_node");
        return bundle.Add(manager.Name, manager);
    }

    /// <summary>
    /// Drafts the buoy with its collider and tap component, and puts the stars on a child object.
    /// </summary>
    private static SceneObject MakeThing(ContentBuild build, BundleDraft bundle)
    {
        var thing = SceneObject.Draft("trial_thing");
        thing.Show(build.Art("town").SpriteOf("buoy")).SortingLayer = SortingLayer.Named("World Particles");
        // One number sets both sides, so the area is a square of 1.4 by 1.4.
        thing.AddComponent<BoxCollider>().Size = new Vector2(1.4f);
        thing.AddComponent<CutsceneWaitForTap_MapTap>();
        // The stars loop but do not start by themselves, so a scene has to start them, as
        // MotionCutscene does.
        var stars = SceneObject.Draft("Stars", thing).AddComponent<ParticleEmitter>();
        (stars.Loops, stars.StartsByItself, stars.Rate, stars.Life) = (true, false, 12, new Spread(0.3f, 0.6f));
        stars.Sprites = [build.Art("town").SpriteOf("star-17")];
        // Same layer as the buoy, so that both are sorted among the same things.
        stars.SortingLayer = SortingLayer.Named("World Particles");
        return bundle.Add(thing.Name, thing);
    }

    /// <summary>
    /// Shows the skeleton given to the constructor and loops "Rock" from the start.
    /// </summary>
    private static SceneObject MakeFigure(BundleDraft bundle, SkeletonData buoy)
    {
        var figure = SceneObject.Draft("trial_figure");
        var shown = figure.AddComponent<SkeletonAnimation>();
        (shown.Data, shown.m_AnimationName, shown.loop) = (buoy, "Rock", true);
        shown.SortingLayer = SortingLayer.Named("World Particles");
        return bundle.Add(figure.Name, figure);
    }

    private static AnimatorData MakeClips(BundleDraft bundle)
    {
        // This root only serves to write the clip against and is not added to the bundle. It bears
        // the same name as the object of Thing.
        var root = SceneObject.Draft("trial_thing");
        // The scale goes from 1 up to 1.6 at time 300 and is back at 1 at 600, so the clip ends as
        // it began.
        var clip = new ClipDraft(root).Scale(root, (0, 1), (300, 1.6f), (600, 1));
        return bundle.Add("trial_clips", new AnimatorData().AddState("Grow", clip.Finish()));
    }
}

/*
 * Builds the templates for trial scenes once, when an instance is made, through initializers that
 * call static Make methods. Each method registers its result in the bundle under a fixed name and
 * hands it back for the property.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Templates that trial scenes put into the town.</summary>
internal sealed class TrialThings(ContentBuild build, BundleDraft bundle, SkeletonData buoy)
{
    /// <summary>
    /// Made together with this object and given a bundle of its own; Frames reads its result.
    /// </summary>
    private readonly MovingThings m_Moving = new(build, build.Bundle("bundle_gallery_moving"));

    public ContentBuild Build => build;

    /// <summary>A buoy that can be tapped, with stars around it.</summary>
    public SceneObject Thing { get; } = MakeThing(build, bundle);

    /// <summary>A buoy with bones, which plays "Rock", "Ring" and "Hop".</summary>
    public SceneObject Figure { get; } = MakeFigure(bundle, buoy);

    /// <summary>Drawn frame by frame: "strike".</summary>
    public FlashAnimRTData Frames => m_Moving.Strength;

    /// <summary>"Grow", which calls "grown".</summary>
    public AnimatorData Clips { get; } = MakeClips(bundle);

    /// <summary>
    /// The buoy carries the collider and the tap component, while the stars sit on a child object.
    /// </summary>
    private static SceneObject MakeThing(ContentBuild build, BundleDraft bundle)
    {
        var thing = SceneObject.Draft("trial_thing");
        thing.Show(build.Art("town").SpriteOf("buoy")).SortingLayer = SortingLayer.Named("World Particles");
        thing.AddComponent<BoxCollider>().Size = new Vector2(1.4f);
        thing.AddComponent<CutsceneWaitForTap_MapTap>();
        // The stars loop but do not start by themselves; a node has to start them, and must
        // include children to reach them from the buoy.
        var stars = SceneObject.Draft("Stars", thing).AddComponent<ParticleEmitter>();
        (stars.Loops, stars.StartsByItself, stars.Rate, stars.Life) = (true, false, 12, new Spread(0.3f, 0.6f));
        stars.Sprites = [build.Art("town").SpriteOf("star-17")];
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
        // Only serves to write the clip against and is not added to the bundle, though it bears
        // the same name as the object of Thing.
        var root = SceneObject.Draft("trial_thing");
        // The scale goes from 1 up to 1.6 at time 300 and is back at 1 at 600, so the clip ends as
        // it began.
        var clip = new ClipDraft(root).Scale(root, (0, 1), (300, 1.6f), (600, 1));
        return bundle.Add("trial_clips", new AnimatorData().AddState("Grow", clip.Finish()));
    }
}

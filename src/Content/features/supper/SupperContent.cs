/*
 * Gathers everything the supper club adds to a build: two bundles of assets, the scenes made by
 * SupperScene and SupperSampleScene, the window content of SupperWindows, music and two story
 * scenes. Add registers the asset set before it builds SupperScene, which looks that set up by
 * name.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Supper club: the tables before its stage, and its windows. The building belongs to the town.</summary>
internal sealed class SupperContent() : FeatureContent("supper")
{
    public override void Add(ContentBuild build)
    {
        var (bundle, art) = (build.Bundle(ScenePaths.kVVEEventLevelSelectModal.bundle!), build.Art(Name));
        // The atlas goes into the bundle of the nodes, not that of the screen, so the asset set
        // below has to list both bundles.
        build.Bundle(VVELevelSelectNode.UIBundle).Add("supper_atlas", build.Art($"{Name}/places").Atlas);
        build.AssetSets.Add("VVEEventAssetRequirements", ScenePaths.kVVEEventLevelSelectModal.bundle!, VVELevelSelectNode.UIBundle);
        new SupperScene(build, bundle, art).Add();
        new SupperWindows(build, bundle).Add();
        new SupperSampleScene(build).Add();
        // Both states play the same tune, with or without an intro.
        build.Sounds.Play(MusicManager.MusicState.MapVVEMusic, TownContent.Music, ("Tune", 1));
        build.Sounds.Play(MusicManager.MusicState.MapVVEMusicWithIntro, TownContent.Music, ("Tune", 1));
        var story = build.Get<StoryContent>();
        story.Scene("supper_intro").Talk("potted_palm", "supper_intro", "vera", "nell");
        story.Scene("supper_palm").Say("potted_palm", "vera", "story:supper_palm").Cheer();
    }
}

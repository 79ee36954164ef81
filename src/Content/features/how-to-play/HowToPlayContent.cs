/*
 * Saves this feature's atlas in the bundle of the modal, then has HowToPlayScene build the scene
 * there with the skeletons taken from NellContent and OdetteContent.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Explanation of a shift.</summary>
internal sealed class HowToPlayContent() : FeatureContent("how-to-play")
{
    public override void Add(ContentBuild build)
    {
        var (bundle, art) = (build.Bundle(ScenePaths.kHowToPlayModal.bundle!), build.Art(Name));
        bundle.Add("how_to_play_atlas", art.Atlas);
        var guest = build.Get<OdetteContent>().Skeleton;
        new HowToPlayScene(bundle, build.Kit, art, build.Get<NellContent>().Skeleton, guest).Add();
    }
}

/*
 * Registers the outro bundle among the assets of a shift, stores the feature's sprite atlas in it
 * and has LevelOutroScene build the scene.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Result screens after a shift.</summary>
internal sealed class OutroContent() : FeatureContent("outro")
{
    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.AssetSets.Add(AssetSets.Shift, Phase.kOutroScreenAssetBundle);
        build.Bundle(Phase.kOutroScreenAssetBundle).Add(AssetInBundle.kOutroScreenSpriteAtlas, art.Atlas);
        new LevelOutroScene(build, build.Kit, art).Add();
    }
}

/*
 * Registers both bundles of the pay-to-continue offer in the shift asset set, puts this feature's
 * atlas into the second one, and lets ContinueScene build the scene from the same art.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Offer to continue a level that has just ended.</summary>
internal sealed class ContinuingContent() : FeatureContent("continuing")
{
    public override void Add(ContentBuild build)
    {
        var (path, bundle) = (ScenePaths.kPayToContinueModal, PayToContinueModal.kPayToContinueBundle);
        build.AssetSets.Add(AssetSets.Shift, path.bundle!);
        build.AssetSets.Add(AssetSets.Shift, bundle);
        var art = build.Art(Name);
        build.Bundle(bundle).Add("pay_to_continue_atlas", art.Atlas);
        new ContinueScene(build, art).Add(path);
    }
}

/*
 * Builds the inbox scene and registers the asset set that names its bundle, the feature's own and
 * the icons.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class InboxContent() : FeatureContent("inbox")
{
    public const string Set = "InboxAssetRequirements";

    public override void Add(ContentBuild build)
    {
        new InboxScene(build, build.Art(Name)).Add();
        build.AssetSets.Add(Set, ScenePaths.kInboxModal.bundle!, $"bundle_{Name}", "bundle_icons");
    }
}

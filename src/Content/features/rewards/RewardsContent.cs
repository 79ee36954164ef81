/*
 * Adds the two reward windows, each built by its own class into the bundle that its scene path
 * names.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Windows that present rewards.</summary>
internal sealed class RewardsContent() : FeatureContent("rewards")
{
    public override void Add(ContentBuild build)
    {
        new RewardsScene(build.Bundle(ScenePaths.kRewardsModal.bundle!), build.Kit).Add();
        new CollectRewardScene(build.Bundle(ScenePaths.kCollectRewardModal.bundle!), build.Kit).Add();
    }
}

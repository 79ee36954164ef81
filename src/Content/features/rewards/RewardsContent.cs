using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>What shows a player that he has been given something.</summary>
internal sealed class RewardsContent() : FeatureContent("rewards")
{
    public override void Add(ContentBuild build)
    {
        new RewardsScene(build.Bundle(ScenePaths.kRewardsModal.bundle!), build.Kit).Add();
        new CollectRewardScene(build.Bundle(ScenePaths.kCollectRewardModal.bundle!), build.Kit).Add();
    }
}

using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class OutroRewardTests : GameTest
{
    [Fact]
    public void A_large_reward_is_written_like_the_counters()
    {
        var label = SceneObject.Create("Count", transform: new CanvasTransform()).AddComponent<Label>();
        var tile = SceneObject.Create("Tile").AddComponent<OutroReward>();
        tile.m_QuantityLabel = label;

        tile.Setup(StaticConfig.CurrencyType.kCoins, OutroReward.CustomRewardType.None, 1103);

        Assert.Equal("1,103", label.Text);
    }
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Says which rewards the screens after a level leave out, and shows some of its own while there is no finished level.
/// </summary>
public sealed class LevelFinishRewardsView : ASingletonView<LevelFinishRewardsController>
{
    [Authored] internal ItemQuantityComponent[] m_RewardComponents = [];

    public static ItemQuantity[] ToItemQuantities(ItemQuantityComponent[] components) =>
        Array.ConvertAll(components, static component =>
        {
            component.CacheQuantity();
            return component.itemQuantity!;
        });

    protected override void Enabled()
    {
        base.Enabled();
        Controller!.Rewards = ToItemQuantities(m_RewardComponents);
    }
}

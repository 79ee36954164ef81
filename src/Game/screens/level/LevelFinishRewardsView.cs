using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Sets which rewards the screens after a level leave out, and provides sample rewards while no level has been
/// finished.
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

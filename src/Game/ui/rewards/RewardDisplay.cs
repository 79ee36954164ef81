using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a reward: what is in it, or the reward's own picture when that is several things.</summary>
public sealed class RewardDisplay : ItemDisplay
{
    public void Populate(RewardForClient reward, string quantityPrefix, Action<Image?, bool>? onComplete)
    {
        switch (reward.contents)
        {
            case []:
                return;
            case [var only]:
                var item = only.GetItemQuantity();
                Populate(
                    item, GetAssetInfo(item, "", tryLargeIcon: false), item.quantity, "", onComplete, quantityPrefix);
                return;
            default:
                Populate(null, reward.GetIcon(), 1, "", onComplete, quantityPrefix, alwaysDisplayQuantity: false);
                return;
        }
    }
}

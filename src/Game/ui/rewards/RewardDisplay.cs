using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the only item of a reward, or the reward's own picture when there are several.</summary>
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

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Explains what a partner gives for playing.</summary>
[Unbuilt("accounts")]
public sealed class AmazonInfoPopUp : Component
{
    public enum InfoType
    {
        WhileSuppliesLast,
        RanOutOfAmazonRewards,
        RanOutOfAmazonRewardsButAlreadyClaimedPrize,
    }

    public void Show(InfoType infoType) { }
}

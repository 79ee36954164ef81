using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Offers something for a look at an advertisement.</summary>
[Unbuilt("modules")]
public sealed class RewardedAdOffer : Component
{
    /// <param name="placement">Where in the game it was asked for.</param>
    public void SetInfo(string placement, ItemQuantity? item, int adRewardId) { }
}

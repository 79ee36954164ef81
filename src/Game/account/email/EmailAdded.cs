using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Confirms the new address. The reward arrives by in-game mail.</summary>
public sealed class EmailAdded : ConnectEmailWindow
{
    [Authored] internal Label m_Instructions2Label = null!;

    /// <param name="wasEditMode">
    /// Set when the player had an address before, and so has already received the reward.
    /// </param>
    public void SetUp(bool wasEditMode)
    {
        m_Instructions2Label.SceneObject.IsActive = !wasEditMode;
        var pearls = Controller.GetApplicableGemRewardCount(GemRewardHeuristicType.OfferAcceptHistory);
        m_Instructions2Label.Localize("ConnectEmail:EmailAdded:Instructions2", pearls);
    }
}

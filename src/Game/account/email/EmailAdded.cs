using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The address is the player's now. What he gets for it comes by letter.</summary>
public sealed class EmailAdded : ConnectEmailWindow
{
    [Authored] internal Label m_Instructions2Label = null!;

    /// <param name="wasEditMode">He had one before, and has got his gift.</param>
    public void SetUp(bool wasEditMode)
    {
        m_Instructions2Label.SceneObject.IsActive = !wasEditMode;
        var pearls = Controller.GetApplicableGemRewardCount(GemRewardHeuristicType.OfferAcceptHistory);
        m_Instructions2Label.Text = StringManager.Instance.GetString("ConnectEmail:EmailAdded:Instructions2", [$"{pearls}"]);
    }
}

/*
 * Makes one cell for each gift card by copying a template, or shows a notice if there are none.
 * Opening the window clears the mark for unseen gift cards.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>List of the player's gift cards.</summary>
public sealed class AmazonIncentivesRewardsCollectModal : PlainWindow
{
    [Authored] internal AmazonIncentivesDetailCell m_AmazonMomentsCellPrefab = null!;
    [Authored] internal SceneObject m_ScrollableContent = null!;
    [Authored] internal SceneObject m_NoOffersAvailable;

    /// <summary>
    /// Adds to the cells that are already there, so a second call would append to the list.
    /// </summary>
    public void Populate(IReadOnlyList<AmazonIncentivesReward> rewards)
    {
        foreach (var reward in rewards)
        {
            var cell = m_AmazonMomentsCellPrefab.SceneObject.CopyUnder(m_ScrollableContent);
            // A copy of an inactive template would otherwise stay hidden.
            cell.IsActive = true;
            cell.GetComponent<AmazonIncentivesDetailCell>()!.Populate(reward);
        }
        SceneNodeView.SetActive(m_NoOffersAvailable, rewards.Count == 0);
    }

    protected override void Started()
    {
        base.Started();
        AmazonIncentivesManager.Instance.MarkRedeemPageViewed();
    }
}

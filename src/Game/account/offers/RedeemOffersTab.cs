using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What the player can turn into something: gift cards, words that he knows, and what there is to see.</summary>
public sealed class RedeemOffersTab : Component
{
    // Those that are off leave no gap.
    [Authored] internal SceneObject? m_AmazonIncentivesButton;
    [Authored] internal SceneObject? m_RedeemCodeContent;
    [Authored] internal SceneObject? m_RedeemCodeYoutubeContent;
    [Authored] internal SceneObject? m_CheckBackLaterText;

    protected override void Started()
    {
        var constants = StaticConfigController.Instance.GetConstants();
        var (hasCodes, hasLinks) =
            (constants is { redeemOffersAvailable: true }, constants is { merchandiseOffersAvailable: true });
        SceneNodeView.SetActive(m_AmazonIncentivesButton, constants is { amazonMomentsOffersAvailable: true });
        SceneNodeView.SetActive(m_RedeemCodeContent, hasCodes);
        SceneNodeView.SetActive(m_RedeemCodeYoutubeContent, hasLinks);
        SceneNodeView.SetActive(m_CheckBackLaterText, !hasCodes && !hasLinks);
    }
}

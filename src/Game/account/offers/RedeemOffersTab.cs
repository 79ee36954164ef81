/*
 * Chooses once, at the start, which offers are visible, using the flags in the static
 * configuration.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tab with gift cards, promotional codes and videos.</summary>
public sealed class RedeemOffersTab : Component
{
    // Inactive ones leave no gap.
    [Authored] internal SceneObject m_AmazonIncentivesButton;
    [Authored] internal SceneObject m_RedeemCodeContent;
    [Authored] internal SceneObject m_RedeemCodeYoutubeContent;
    [Authored] internal SceneObject m_CheckBackLaterText;

    protected override void Started()
    {
        var constants = StaticConfigController.Instance.GetConstants();
        // These patterns are false when the constants are null, so without a configuration only
        // the text about checking back is shown.
        var (hasCodes, hasLinks) =
            (constants is { redeemOffersAvailable: true }, constants is { merchandiseOffersAvailable: true });
        SceneNodeView.SetActive(m_AmazonIncentivesButton, constants is { amazonMomentsOffersAvailable: true });
        SceneNodeView.SetActive(m_RedeemCodeContent, hasCodes);
        SceneNodeView.SetActive(m_RedeemCodeYoutubeContent, hasLinks);
        // Gift cards do not count here: if they are the only offer, their button and this text
        // appear together.
        SceneNodeView.SetActive(m_CheckBackLaterText, !hasCodes && !hasLinks);
    }
}

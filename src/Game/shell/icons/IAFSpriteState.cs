using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the gift card on the invitation icon only while one can be earned.</summary>
public sealed class IAFSpriteState : Component
{
    [Authored] internal Image m_Image;
    [Authored] internal Sprite m_AmazonIcon;
    [Authored] internal Sprite m_GenericIcon;

    protected override void Created() =>
        m_Image.Sprite = InviterManager.Instance.GetIsAmazonRewardsAvailable() ? m_AmazonIcon : m_GenericIcon;
}

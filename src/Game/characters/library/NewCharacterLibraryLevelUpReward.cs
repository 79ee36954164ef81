/*
 * Shows the icon of one reward; without an icon, the picture stays as it was.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class NewCharacterLibraryLevelUpReward : Component
{
    [Authored] internal AsyncImageLAF m_RewardAsyncImage;

    public void Populate(RewardForClient reward)
    {
        if (reward.GetIcon() is { } icon)
            m_RewardAsyncImage.SetSpriteAsync(icon);
    }
}

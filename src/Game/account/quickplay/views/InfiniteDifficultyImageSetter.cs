/*
 * Picks one of two sprites for an image at each status update, from the currentLevelHard flag of
 * the level override; a level that is not hard gets the easy sprite.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows whether the quick play level is hard.</summary>
public sealed class InfiniteDifficultyImageSetter : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal Image m_DifficultyImage;
    [Authored] internal Sprite m_EasySprite;
    [Authored] internal Sprite m_HardSprite;

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status) =>
        m_DifficultyImage.Sprite = status.levelOverride.currentLevelHard ? m_HardSprite : m_EasySprite;
}

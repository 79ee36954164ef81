using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Changes the picture of a button while quick play is unlocked.</summary>
public sealed class InfiniteModeImageSwapper : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal Image m_ImageToReplace;

    /// <summary>Null keeps the picture.</summary>
    [Authored] internal Sprite? m_InfiniteModeSprite;
    [Authored] internal bool m_Disabled;

    private Sprite? m_OriginalSprite;
    private bool m_WasDisabled;
    private bool m_IsSwapped;

    private bool HasInfiniteSprite => m_InfiniteModeSprite != null && CacheOrSingleton.IsUnlockedAndPopulated();

    /// <summary>Returns the matching picture even when the image does not show it yet.</summary>
    public Sprite? GetCurrentSprite()
    {
        KeepOriginal();
        return HasInfiniteSprite ? m_InfiniteModeSprite : m_OriginalSprite;
    }

    protected override void Frame()
    {
        if (m_Disabled == m_WasDisabled)
            return;
        m_WasDisabled = m_Disabled;
        Swap();
    }

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status) => Swap();

    private void KeepOriginal()
    {
        if (m_OriginalSprite == null)
            m_OriginalSprite = m_ImageToReplace.Sprite;
    }

    private void Swap()
    {
        KeepOriginal();
        var swaps = HasInfiniteSprite && !m_Disabled;
        if (swaps == m_IsSwapped)
            return;
        m_IsSwapped = swaps;
        m_ImageToReplace.Sprite = swaps ? m_InfiniteModeSprite : m_OriginalSprite;
    }
}

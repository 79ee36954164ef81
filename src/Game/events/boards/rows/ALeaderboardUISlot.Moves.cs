/*
 * Moves the contents of a row away from their resting place and back, and fades the glow behind
 * them. The row itself stays where its list puts it, as only the container inside it is shifted.
 * Populate stores the resting position that all offsets build on, so it has to run first.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Animation of a row while places change.</remarks>
public abstract partial class ALeaderboardUISlot
{
    private const float SecondsBack = 0.3f;

    [Authored] internal CanvasGroup m_BackgroundMoving;
    [Authored] internal float m_BackgroundMovingTweenTime = 0.25f;

    /// <summary>Parent of everything visible in the row.</summary>
    [Authored] internal SceneObject m_ContentsContainer;

    /// <summary>Resting position of the contents.</summary>
    private Vector3 m_ContentsOffsetOrig;

    private Vector2 m_ContentsOffset;

    public bool IsContentsOffset => m_ContentsOffset != Vector2.Zero;

    /// <summary>Shows or hides the glow around the row.</summary>
    public void SetMoving(bool moving, bool immediate)
    {
        var alpha = moving ? 1 : 0;
        // Ends a fade still running under this name, which would otherwise overwrite the new
        // alpha.
        Runtime.Tweens.Kill(m_BackgroundMoving);
        if (immediate)
            m_BackgroundMoving.Alpha = alpha;
        else
            m_BackgroundMoving.TweenAlpha(alpha, m_BackgroundMovingTweenTime).WithEase(Ease.InSine).Named(m_BackgroundMoving);
    }

    public void SetContentsActive(bool active) => GameObjectUtils.LazySetActive(m_ContentsContainer, active);

    public void SetContentsOffset(float x, float y) => SetContentsOffset(new Vector2(x, y));

    public void SetContentsOffset(Vector2 offset)
    {
        m_ContentsOffset = offset;
        m_ContentsContainer.Transform.LocalPosition = m_ContentsOffsetOrig + new Vector3(offset, 0);
    }

    /// <summary>
    /// The stored offset is cleared at once, so IsContentsOffset is already false while the
    /// contents are still gliding back.
    /// </summary>
    public void TweenContentsBack()
    {
        m_ContentsOffset = Vector2.Zero;
        m_ContentsContainer.Transform.TweenLocalPosition(m_ContentsOffsetOrig, SecondsBack);
    }
}

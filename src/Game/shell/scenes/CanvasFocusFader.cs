using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fades a canvas out while something else has the player's attention. Durations are in seconds.</summary>
public sealed class CanvasFocusFader : Component
{
    [Authored] internal Canvas m_Canvas;
    [Authored] internal CanvasGroup m_CanvasGroup;
    [Authored] internal float m_FadeInOutTime = 0.5f;

    /// <summary>Time for which the condition must hold before the fade starts.</summary>
    [Authored] internal float m_FadeInDelay = 0.05f;
    [Authored] internal float m_FadeOutDelay = 0.05f;
    [Authored] internal bool m_FadeOutForStoryMode = true;
    [Authored] internal bool m_FadeOutForLoading;
    [Authored] internal bool m_FadeOutWhenNotTopScene = true;
    [Authored] internal bool m_StartFadedOut;

    /// <summary>Whether it stays visible below rewards without a page, from which a click leads on to it.</summary>
    [Authored] internal bool m_StaysBelowRewards;

    /// <summary>Whether it still makes room for a card with rewards that lies over it, at the lower edge of the town.</summary>
    [Authored] internal bool m_MakesRoomForCard;

    [Authored] private bool m_ForceHideCanvas;

    private float m_DelayLeft;

    public bool ForceHideCanvas { get => m_ForceHideCanvas; set => m_ForceHideCanvas = value; }

    /// <summary>Whether the canvas is hidden or about to be.</summary>
    internal bool IsFadedOut => !IsWanted;

    private bool IsWanted
    {
        get
        {
            var scenes = SceneManager.Instance;
            return !(m_ForceHideCanvas
                || m_FadeOutForStoryMode && scenes.StoryInProgress
                || m_FadeOutForLoading && scenes.IsLoading
                || m_MakesRoomForCard && RewardsModal.HasCardOverTownButtons
                // Buttons come when clicks on them count.
                || m_StaysBelowRewards && m_CanvasGroup.Alpha == 0 && KeptClick.IsSurplus(Runtime.Input.Pointer.Position)
                || m_FadeOutWhenNotTopScene && SceneObject.Scene != Runtime.Scenes.Active
                    && !(m_StaysBelowRewards && RewardsModal.IsSeenBelow(SceneObject.Scene))
                    && !RewardsModal.IsFlyingToSlotIn(SceneObject.Scene));
        }
    }

    protected override void Created() => Show(m_StartFadedOut ? 0 : 1);

    protected override void Frame()
    {
        var (alpha, isWanted) = (m_CanvasGroup.Alpha, IsWanted);
        if (alpha == (isWanted ? 1 : 0))
        {
            m_DelayLeft = isWanted ? m_FadeOutDelay : m_FadeInDelay;
            return;
        }
        var elapsed = Runtime.Clock.FrameTime;
        if (alpha is 0 or 1 && m_DelayLeft > 0)
            m_DelayLeft -= elapsed;
        else
            Show(Math.Clamp(alpha + (isWanted ? 1 : -1) * (m_FadeInOutTime > 0 ? elapsed / m_FadeInOutTime : 1), 0, 1));
    }

    /// <summary>Disables rendering and input at an alpha of 0.</summary>
    private void Show(float alpha)
    {
        m_CanvasGroup.Alpha = alpha;
        m_Canvas.IsEnabled = alpha > 0;
    }
}

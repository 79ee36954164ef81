/*
 * Scales the fill of one notch between 0 and 1, at once or with a tween. SetFilled may be called
 * every frame, since it acts only on a change or an immediate request.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Notch on the progress bar of the cooking event's goals.</summary>
public sealed class CookingIndividualGoalSlotNotch : Component
{
    [Authored] internal SceneObject m_NotchFill = null!;

    // Seconds.
    [Authored] internal float m_FillTweenTime = 0.5f;
    [Authored] internal float m_EmptyTweenTime = 0.5f;

    private bool m_IsFilled;
    private Tween? m_CurTween;

    public void SetFilled(bool filled, bool immediate)
    {
        var (scale, target) = (m_NotchFill.Transform.LocalScale.X, filled ? 1f : 0);
        // Returning here lets a running tween go on instead of restarting it each frame.
        if (!immediate && filled == m_IsFilled)
            return;
        m_IsFilled = filled;
        // An older tween would keep writing the scale against the new one.
        KillCurrentTween();
        if (immediate)
            Show(target);
        else
            m_CurTween = Tween.Value(() => scale, Show, target, filled ? m_FillTweenTime : m_EmptyTweenTime)
                .WithEase(Ease.InOutBack).BoundTo(this);
    }

    public void KillCurrentTween() => m_CurTween?.Kill();

    protected override void Created() => Show(0);

    /// <summary>
    /// The easing swings past both ends, so values below 0.05, negative ones included, are drawn as
    /// 0.
    /// </summary>
    private void Show(float scale)
    {
        const float least = 0.05f;
        var size = scale < least ? 0 : scale;
        m_NotchFill.Transform.LocalScale = new Vector3(size, size, 1);
    }
}

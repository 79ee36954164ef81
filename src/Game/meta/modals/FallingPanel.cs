/*
 * Tweens a window between an offset and its resting place while a dark layer fades behind it. The
 * intro starts both tweens together and keeps the raycaster disabled until the panel lands. The
 * outro is one sequence, and Leave pops the scene only when that sequence has ended.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animates a window that drops into the screen and leaves upwards. Durations are in seconds.</summary>
public sealed class FallingPanel : Component
{
    [Authored] internal CanvasGroup m_ModalGroup = null!;

    /// <summary>Darkens the screen behind the window.</summary>
    [Authored] internal CanvasGroup m_Fade = null!;
    [Authored] internal float m_FadeAlphaTime = 0.1f;
    [Authored] internal Vector3 m_IntroModalGroupOffset = new(0, 750, 0);
    [Authored] internal float m_IntroTime = 1;
    [Authored] internal Ease m_IntroEase = Ease.OutBounce;
    [Authored] internal Vector3 m_OutroModalGroupTarget = new(0, 750, 0);
    [Authored] internal float m_OutroAlphaTarget;
    [Authored] internal float m_OutroTime = 1;
    [Authored] internal Ease m_OutroEase = Ease.OutBounce;

    public void DoIntroAnimation(Action? onComplete = null)
    {
        var panel = m_ModalGroup.SceneObject.Transform;
        panel.LocalPosition = m_IntroModalGroupOffset;
        // A click on a falling button counts as soon as the panel rests.
        var raycaster = SceneObject.FindAbove<UIRaycaster>()!;
        // The raycaster stays disabled for the whole fall. OnEnd undoes this push before it calls
        // onComplete, so the two calls must stay paired.
        raycaster.PushDisable();
        panel.TweenLocalPosition(Vector3.Zero, m_IntroTime).WithEase(m_IntroEase).BoundTo(this)
            .OnEnd(() =>
            {
                raycaster.PopDisable();
                onComplete?.Invoke();
            });
        m_Fade.Alpha = 0;
        m_Fade.TweenAlpha(1, m_FadeAlphaTime).InRealTime().BoundTo(this);
    }

    /// <summary>Closes the window and its scene.</summary>
    public void Leave()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        DoOutroAnimation(() => SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true));
    }

    /// <summary>
    /// Join runs beside the step before it and Append waits for it. With the default times the
    /// panel moves and fades for 1 second, then the dark layer fades for 0.1, so onComplete runs
    /// after about 1.1 seconds.
    /// </summary>
    public void DoOutroAnimation(Action onComplete) => new Sequence()
        .Append(m_ModalGroup.SceneObject.Transform
            .TweenLocalPosition(m_OutroModalGroupTarget, m_OutroTime).WithEase(m_OutroEase))
        .Join(m_ModalGroup.TweenAlpha(m_OutroAlphaTarget, m_OutroTime).WithEase(m_OutroEase))
        .Append(m_Fade.TweenAlpha(0, m_FadeAlphaTime))
        .OnEnd(() => InvokeUtils.ProtectedInvoke(onComplete))
        .InRealTime()
        .BoundTo(this);
}

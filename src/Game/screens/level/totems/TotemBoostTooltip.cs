/*
 * Shows name and description of a totem in a bubble that grows, waits, shrinks and then
 * deactivates its object. Show starts this chain, and a tap cuts it short through OutroTooltip.
 * Both go through Replace, which kills the running tween first, so that two tweens do not compete
 * for the scale.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brief explanation of a totem. Any tap closes it.</summary>
public sealed class TotemBoostTooltip : Component
{
    [Authored] internal Label m_NameLabel;
    [Authored] internal Label m_DescriptionLabel;
    [Authored] internal float m_ScaleInTime = 0.3f;
    [Authored] internal float m_ShowTime = 1.5f;
    [Authored] internal float m_ScaleOutTime = 0.3f;

    /// <summary>Prevents the tap that opens the tooltip from closing it.</summary>
    private bool m_ShowButtonClicked;

    private Tween? m_PreviousSequence;

    public void Show(TotemBoostType type)
    {
        if (!TrySetText(TotemBoostManager.Instance, type))
            return;
        m_ShowButtonClicked = true;
        AudioManager.Instance.PlaySound("event:/sfx/store/store_info_bubble");
        SceneObject.IsActive = true;
        IntroTooltip();
    }

    public void Hide() => SceneObject.IsActive = false;

    public void IntroTooltip()
    {
        Transform.LocalScale = default;
        // With the default times the whole run takes 0.3 + 1.5 + 0.3 = 2.1 seconds.
        Replace(Transform.TweenScale(1, m_ScaleInTime).WithEase(Ease.OutBack)).OnEnd(() =>
            Replace(Transform.TweenScale(0, m_ScaleOutTime).WithDelay(m_ShowTime).WithEase(Ease.OutQuartic))
                .OnEnd(Hide));
    }

    /// <summary>
    /// The duration shrinks with the current scale, so a half-grown bubble closes at a similar
    /// speed: 0.5 × 0.3 = 0.15 seconds.
    /// </summary>
    public void OutroTooltip() => Replace(
        Transform.TweenScale(0, Transform.LocalScale.X * m_ScaleOutTime).WithEase(Ease.OutQuartic)).OnEnd(Hide);

    public bool TrySetText(TotemBoostManager totems, TotemBoostType type)
    {
        (m_NameLabel.Text, m_DescriptionLabel.Text) = (totems.GetTotemName(type), totems.GetTotemDesc(type));
        return true;
    }

    protected override void Frame()
    {
        // The first frame after Show only consumes the flag; touches count from the next one.
        if (m_ShowButtonClicked)
            m_ShowButtonClicked = false;
        else if (Runtime.Input.Touches is [{ Phase: TouchPhase.Began }, ..])
            OutroTooltip();
    }

    private Tween Replace(Tween next)
    {
        m_PreviousSequence?.Kill();
        return m_PreviousSequence = next;
    }
}

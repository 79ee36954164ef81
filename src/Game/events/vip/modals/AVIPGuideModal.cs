/*
 * Adds a second moving group to the basic VIP window and replaces its closing animation. PlayIntro
 * drops both groups into place, and PlayOutro slides them to their targets before it fades the
 * dark background. DismissModal in the base class starts the outro and passes the step that leaves
 * the scene as whenGone.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>VIP window with Nell beside it. Both slide away at the end.</summary>
public abstract class AVIPGuideModal : AVIPModal
{
    [Authored] internal CanvasGroup m_PimsyGroup;
    [Authored] internal Vector3 m_IntroPimsyGroupOffset = new(-1000, 0, 0);
    [Authored] internal Vector3 m_OutroModalGroupTarget = new(0, 750, 0);
    [Authored] internal Vector3 m_OutroPimsyGroupTarget = new(-1000, 0, 0);
    [Authored] internal float m_OutroAlphaTarget;
    [Authored] internal float m_OutroTime = 1;
    [Authored] internal Ease m_OutroEase = Ease.OutBounce;

    public void InfoButtonPressed() => VIPInfoModal.Open();

    private protected override void PlayIntro()
    {
        base.PlayIntro();
        Drop(m_PimsyGroup, m_IntroPimsyGroupOffset);
        AudioManager.Instance.PlaySound("event:/sfx/vip_levels/modal_vip_club_invoke");
    }

    private protected override void PlayOutro(Action whenGone)
    {
        Slide(m_ModalGroup, m_OutroModalGroupTarget);
        Slide(m_PimsyGroup, m_OutroPimsyGroupTarget);
        // The slides run outside this sequence, so the interval holds back the fade for their
        // duration. With the default times whenGone follows after 1 + 0.25 = 1.25 seconds.
        var sequence = new Sequence().AppendInterval(m_OutroTime);
        sequence.Append(m_Fade.TweenAlpha(0, m_FadeAlphaTime));
        sequence.InRealTime().BoundTo(this).OnEnd(whenGone);
    }

    private void Slide(CanvasGroup group, Vector3 target)
    {
        group.SceneObject.Transform.TweenLocalPosition(target, m_OutroTime).WithEase(m_OutroEase);
        group.TweenAlpha(m_OutroAlphaTarget, m_OutroTime).WithEase(m_OutroEase);
    }
}

/*
 * Steps through a list of animation names on track 0 of a skeleton. PlayAnimList starts at the
 * first entry, and Frame moves to the next one as soon as IsAnimating turns false. The last entry
 * is started as a loop, which keeps IsAnimating true and so ends the stepping. SkeletonAnimation
 * has to be assigned first, since playing and flipping do nothing without it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a list of animations in order, then repeats the last one until the next list.</summary>
public sealed class ConversationSpineAnimController : ConversationAnimController
{
    private ConversationAnimList? m_CurAnimList;
    /// <summary>
    /// Empty when nothing is playing; set together with the loop flag.
    /// </summary>
    private string m_CurSpineAnimName = "";
    private bool m_CurSpineAnimLoops;
    private int m_CurAnimListIdx;
    private SkeletonAnimation? m_SkeletonAnimation;
    private Vector3 m_SkeletonAnimInitialScale = Vector3.One;

    public SkeletonAnimation? SkeletonAnimation
    {
        get => m_SkeletonAnimation;
        set
        {
            m_SkeletonAnimation = value;
            // Remembered as the unflipped scale, from which SetHorizontallyFlipped starts each
            // time.
            if (value != null)
                m_SkeletonAnimInitialScale = value.Transform.LocalScale;
        }
    }

    public bool IsAnimating
    {
        get
        {
            if (m_CurSpineAnimName.Length == 0 || m_SkeletonAnimation == null)
                return false;
            return m_CurSpineAnimLoops || m_SkeletonAnimation.State?.GetCurrent(0) is { IsComplete: false };
        }
    }

    public override void SetHorizontallyFlipped(bool flipped)
    {
        if (m_SkeletonAnimation == null)
            return;
        // Starting from the remembered scale keeps repeated calls from undoing each other: with X
        // = 2, flipping twice gives -2 both times.
        var scale = m_SkeletonAnimInitialScale;
        Transform.LocalScale = flipped ? scale with { X = -scale.X } : scale;
    }

    public override void PlayAnimList(ConversationAnimList animList)
    {
        if (m_SkeletonAnimation == null)
            return;
        m_CurAnimList = animList;
        PlayAnimWithIndex(0);
    }

    public void StopCurrentAnimation()
    {
        m_CurAnimList = null;
        m_CurAnimListIdx = 0;
        SetSpineAnim("", loop: false);
    }

    protected override void Frame()
    {
        if (m_CurAnimList is not null && !IsAnimating)
            PlayAnimWithIndex(m_CurAnimListIdx + 1);
    }

    private void PlayAnimWithIndex(int index)
    {
        // An empty list ends up here at index 0, so playing it stops the current animation.
        if (m_CurAnimList is not { } list || index < 0 || index >= list.anims.Count)
        {
            StopCurrentAnimation();
            return;
        }
        m_CurAnimListIdx = index;
        // With three entries, indexes 0 and 1 play once, and index 2 loops because 2 + 1 >= 3.
        SetSpineAnim(list.anims[index], loop: index + 1 >= list.anims.Count);
    }

    /// <summary>Plays an animation. Unknown names are ignored.</summary>
    private void SetSpineAnim(string name, bool loop)
    {
        if (m_SkeletonAnimation == null || m_SkeletonAnimation.State is not { } state)
            return;
        if (name.Length == 0)
        {
            state.ClearTracks();
            (m_CurSpineAnimName, m_CurSpineAnimLoops) = ("", false);
            return;
        }
        if (name == m_CurSpineAnimName || state.Data.FindClip(name) is null)
            return;
        state.SetAnimation(0, name, loop);
        (m_CurSpineAnimName, m_CurSpineAnimLoops) = (name, loop);
        // Advances by no time, to apply the first pose at once.
        m_SkeletonAnimation.UpdateBy(0);
    }
}

/*
 * Checks in each frame whether the parent object has children and switches the skeletons between
 * an idle and a busy loop. A change plays the end clips of the old state, the start clips of the
 * new one and then its loop, as one sequence.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animates one place of an activity station while it is occupied.</summary>
public sealed class ActivityStationSlotAnimator : Component
{
    /// <summary>Parent of whoever occupies the place.</summary>
    [Authored] internal SceneObject m_OccupancyCheckParent;
    [Authored] internal SkeletonAnimation[] m_SkeletonAnims = [];
    [Authored] internal string[] m_IdleStartAnims = [];
    [Authored] internal string m_IdleLoopAnim = "";
    [Authored] internal string[] m_IdleEndAnims = [];
    [Authored] internal string[] m_BusyStartAnims = [];
    [Authored] internal string m_BusyLoopAnim = "";
    [Authored] internal string[] m_BusyEndAnims = [];

    private AnimState m_CurAnimState;

    public enum AnimState
    {
        None,
        Idle,
        Busy,
    }

    public void UpdateAnimState(bool slotOccupied)
    {
        var next = slotOccupied ? AnimState.Busy : AnimState.Idle;
        // Without this check the sequence would start over in each frame.
        if (next == m_CurAnimState)
            return;
        m_CurAnimState = next;
        if (slotOccupied)
            PlayAnimationSequence(m_IdleEndAnims, m_BusyStartAnims, m_BusyLoopAnim);
        else
            PlayAnimationSequence(m_BusyEndAnims, m_IdleStartAnims, m_IdleLoopAnim);
    }

    /// <param name="nextLoopAnim">Repeated until the next change; empty for none.</param>
    public void PlayAnimationSequence(string[] prevEndAnims, string[] nextStartAnims, string nextLoopAnim)
    {
        var loops = nextLoopAnim != "";
        // For example, end clips [a], start clips [b] and loop c give a, b, c with looping on; an
        // empty loop name gives a, b with looping off.
        string[] labels = [.. prevEndAnims, .. nextStartAnims, .. loops ? [nextLoopAnim] : Array.Empty<string>()];
        foreach (var skeleton in m_SkeletonAnims)
            SkeletonUtils.PlaySequence(skeleton, labels, loops, null);
    }

    protected override void Started()
    {
        PlayAnimationSequence([], m_IdleStartAnims, m_IdleLoopAnim);
        // Marks the idle sequence as already playing, so the next frame only acts if the place is
        // occupied.
        m_CurAnimState = AnimState.Idle;
    }

    protected override void Frame() => UpdateAnimState(m_OccupancyCheckParent.Children.Count > 0);
}

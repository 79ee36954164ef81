/*
 * Plays the sequence that a StationStateSupplyMap holds for the station's state and the supply
 * found on it. Show passes each state it receives to Play, which drives the optional skeleton and
 * the animator, then fits their speed to the countdown if the entry asks for it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays animations according to the station's state and the supply on it.</summary>
public sealed class StationSupplyAnimationTrigger : AStationStateListener
{
    [Authored] internal StationStateSupplyMap m_StateMap;
    [Authored] internal SkeletonAnimation? m_Skeleton;
    [Authored] internal Animator m_Animator;

    public void Play(StationState state)
    {
        // Without a supply or its configuration the id is 0, which matches only the entries meant
        // for any supply.
        var supplyId = SupplyUtils.GetConfig(
            GameNodeUtils.FindFirst(Station, Contexts.sharedInstance.game, StationUtils.HasSupply))?.id ?? 0;
        if (m_StateMap.GetSequence(state, supplyId) is not { Length: > 0 } sequence)
            return;
        if (m_Skeleton != null)
        {
            SkeletonUtils.PlaySequence(
                m_Skeleton, sequence, m_StateMap.ShouldLoopFinalAnimation(state, supplyId), null);
            if (m_StateMap.GetSkinName(state, supplyId) is { Length: > 0 } skin)
                SkeletonUtils.SetSkin(m_Skeleton, skin);
            SkeletonUtils.SetTimeScale(m_Skeleton, 1);
        }
        // An empty first label leaves the animator's animation and speed untouched.
        if (sequence[0] != "")
        {
            m_Animator.Play(sequence[0]);
            m_Animator.Speed = 1;
        }
        // Comes after both speed resets, which would otherwise cancel the stretch. Without a
        // countdown the speed stays at 1.
        if (m_StateMap.ShouldStretchTimeScaleToCountdown(state, supplyId)
            && StationCountdownStretch.GetTimeLeft(Station) is { } timeLeft)
            StationCountdownStretch.StretchTimeScale(m_Skeleton, m_Animator, sequence, timeLeft);
    }

    protected override void Show(StationState state, GameEntity station) => Play(state);
}

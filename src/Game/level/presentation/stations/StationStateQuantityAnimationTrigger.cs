/*
 * Plays the animation sequence that a StationStateQuantityMap holds for the station's current
 * state and quantity. Show and OnQuantity only set m_NeedsUpdate, and the next Frame plays once
 * with the latest values. Started registers for quantity changes and plays the first sequence
 * itself, and Destroyed removes the registration.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays animations for the station's quantity. Several changes in one frame are shown as one.</summary>
public sealed class StationStateQuantityAnimationTrigger : AStationStateListener, IQuantityListener
{
    [Authored] internal StationStateQuantityMap m_StateMap;
    [Authored] internal SkeletonAnimation? m_Skeleton;
    [Authored] internal Animator m_Animator;

    private int m_Quantity;
    private bool m_NeedsUpdate;

    public void OnQuantity(GameEntity entity, int amount) => (m_Quantity, m_NeedsUpdate) = (amount, true);

    public void Play()
    {
        if (m_StateMap.GetSequence(StationState, m_Quantity) is not { Length: > 0 } sequence)
            return;
        var isLooped = m_StateMap.ShouldLoopFinalAnimation(StationState, m_Quantity);
        if (m_Skeleton != null)
        {
            // Undoes a speed that Stretch may have set for the previous sequence.
            SkeletonUtils.SetTimeScale(m_Skeleton, 1);
            if (m_StateMap.ShouldClearStateFirst(StationState, m_Quantity))
                SkeletonUtils.ClearState(m_Skeleton);
            SkeletonUtils.PlaySequence(m_Skeleton, sequence, isLooped, null);
        }
        // An empty first label leaves the animator alone, so an entry can drive just the skeleton.
        if (sequence[0] != "")
        {
            m_Animator.Play(sequence[0]);
            m_Animator.Speed = 1;
        }
        // Has to come last, because the speed resets above would undo a stretched time scale.
        Stretch(sequence);
    }

    protected override void Show(StationState state, GameEntity station) => m_NeedsUpdate = true;

    protected override void Started()
    {
        base.Started();
        if (Station is not { } station)
            return;
        station.AddQuantityListener(this);
        m_Quantity = station.hasQuantity ? station.quantity.amount : 0;
        // Play runs right below, so a request raised up to here would only restart the same
        // sequence in the next Frame.
        m_NeedsUpdate = false;
        Play();
    }

    protected override void Frame()
    {
        if (!m_NeedsUpdate)
            return;
        // Cleared before Play, so that a change reported while it runs is kept for the next frame.
        m_NeedsUpdate = false;
        Play();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (Station is { hasQuantityListener: true } station)
            station.RemoveQuantityListener(this);
    }

    private void Stretch(string[] sequence)
    {
        var index = m_StateMap.GetStretchIndex(StationState, m_Quantity);
        // The index must be valid for both kinds of stretch, although only the mix uses it. With
        // two labels, an index of 2 turns off both.
        if (index < 0 || index >= sequence.Length || StationCountdownStretch.GetTimeLeft(Station) is not { } timeLeft)
            return;
        // If an entry sets both flags, the mix duration wins.
        if (m_StateMap.ShouldStretchMixDurationToCountdown(StationState, m_Quantity))
            StationCountdownStretch.StretchMix(m_Skeleton, sequence, index, timeLeft);
        else if (m_StateMap.ShouldStretchTimeScaleToCountdown(StationState, m_Quantity))
            StationCountdownStretch.StretchTimeScale(m_Skeleton, m_Animator, sequence, timeLeft);
    }
}

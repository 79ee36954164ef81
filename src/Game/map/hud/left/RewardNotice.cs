/*
 * Controls a reward notice in two independent ways: SetReady switches it on or off, and Schedule
 * makes it grow, stay and shrink. Both act on the same object, so it is seen only while a reward
 * is ready and its scale is above 0. m_Next holds the one pending callback, which a new Schedule
 * or the end of the component cancels.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brief notice beside a button that a reward can be collected.</summary>
public sealed class RewardNotice : Component
{
    private const float Wait = 2.5f, Way = 0.3f, Stay = 5;

    /// <summary>Shown while there is an unclaimed reward.</summary>
    [Authored] internal SceneObject m_UnclaimedRewardsObject;

    /// <summary>Particles around the notice, which disappear when the button fades.</summary>
    [Authored] internal SceneObject m_UnclaimedRewardsParticleEffect;

    private DelayedCallback? m_Next;

    public void SetReady(bool isReady)
    {
        GameObjectUtils.LazySetActive(m_UnclaimedRewardsObject, isReady);
        GameObjectUtils.LazySetActive(m_UnclaimedRewardsParticleEffect, isReady);
        // The fifth power makes the particles shrink much faster than the button fades: an alpha
        // of 0.8 gives about 0.33, and 0.5 gives 0.03, which the limit below turns into 0.
        var size = MathF.Pow(GameObjectUtils.GetCombinedCanvasGroupAlpha(SceneObject), 5);
        size = size < 0.05f ? 0 : size;
        m_UnclaimedRewardsParticleEffect.Transform.LocalScale = new Vector3(size, size, 1);
    }

    public void Schedule()
    {
        DelayedCallbackExecutor.Instance.Cancel(m_Next);
        m_UnclaimedRewardsObject.Transform.LocalScale = new Vector3(0, 0, 1);
        m_Next = DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                Grow(1, Ease.OutBack);
                // Counted from the start of growing, so the notice stays 5 seconds at full size
                // and begins to shrink 7.8 seconds after Schedule.
                m_Next = DelayedCallbackExecutor.Instance.Add(() => Grow(0, Ease.InBack), Stay + Way);
            },
            Wait);
    }

    protected override void Destroyed() => DelayedCallbackExecutor.InstanceOrNull?.Cancel(m_Next);

    private void Grow(float size, Ease ease) =>
        m_UnclaimedRewardsObject.Transform.TweenScale(new Vector3(size, size, 1), Way).WithEase(ease);
}

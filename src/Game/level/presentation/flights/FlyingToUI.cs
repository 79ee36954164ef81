/*
 * Chains three position tweens, each started by the end of the one before: 0.3 seconds to a point
 * one unit away, 0.5 seconds sinking slightly, and 0.2 seconds to the target. An endless spin runs
 * beside them, so End has to stop it before a pooled object goes back. The target location is read
 * only when the last tween starts.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Self-contained flight animation: jumps up, spins, hovers briefly and then darts to its target.</summary>
public sealed class FlyingToUI : Component
{
    private const int Straight = 90;
    private const int MaxTilt = 45;

    /// <summary>Seconds for the particles to fade.</summary>
    private const float SecondsAfter = 2;

    public Vector3 targetLocation;
    public ParticleEmitter? particleEffect;

    /// <summary>Always jumps straight up.</summary>
    public bool fixedEmitDirection;

    public void Init()
    {
        var spin = Transform.TweenAngles(new Vector3(0, 360, 0), 2).Relative().WithEase(Ease.Linear).RepeatForever();
        // Degrees from the positive X axis: 90 is straight up, and the random tilt keeps the jump
        // between 45 and 135.
        var angle = Straight + (fixedEmitDirection ? 0 : AudioUtils.Chance.Range(-MaxTilt, MaxTilt));
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        var top = Transform.Position + new Vector3(cos, sin, 0);
        Transform.TweenPosition(top, 0.3f).WithEase(Ease.OutQuadratic).OnEnd(() =>
        {
            if (particleEffect != null)
                particleEffect.Play();
            Transform.TweenPosition(top - new Vector3(0, 0.05f, 0), 0.5f).WithEase(Ease.Linear).OnEnd(() =>
                Transform.TweenPosition(targetLocation, 0.2f).WithEase(Ease.OutQuadratic).OnEnd(() => End(spin)));
        });
    }

    protected override void Enabled()
    {
        // Keeps the particles quiet until the top of the jump, also when a pooled object is
        // enabled again.
        if (particleEffect != null)
            particleEffect.Stop();
    }

    private void End(Tween spin)
    {
        if (GameEntityLink.GetLinkedEntity(SceneObject) is { } entity)
        {
            // The pooled object may be reused immediately.
            spin.Kill();
            EntityAssetPoolerUtils.Remove(entity);
            return;
        }
        var left = SceneObject;
        DelayedCallbackExecutor.Instance.Add(() => GameObjectUtils.SafeDestroy(left), SecondsAfter);
    }
}

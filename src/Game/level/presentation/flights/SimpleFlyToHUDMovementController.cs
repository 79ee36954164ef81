using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Flies its object to a target in two overlapping movements: a throw, and an attraction to the target, where it ends.
/// Distances are in the parent's units, so that flights on a canvas look the same in all window sizes.
/// </summary>
public sealed class SimpleFlyToHUDMovementController : Component
{
    /// <summary>Throws in a random direction, 2 to 5 times <see cref="distanceModifier"/> far.</summary>
    public bool randomized = true;

    public float distanceModifier = 1;
    public float phase1Distance;
    public Vector3 phase1Direction;
    public float phase1Time = 0.4f;
    public Ease phase1EasyType = Ease.OutCubic;
    public float phase2Time = 0.6f;
    public Ease phase2EasyType = Ease.InCubic;
    public float phase2Delay = 0.1f;
    public List<CurveMovementSegment> phases = [];

    private readonly List<Tween> m_Movements = [];

    public void Init(
        Transform? targetTransform, Vector3 targetLoc, float delay, Action<Transform?, ItemQuantity?>? callback,
        ItemQuantity? itemQuantity)
    {
        var unit = SceneObject.Parent == null ? 1 : SceneObject.Parent.Transform.Scale.X;
        var thrown = unit * (randomized
            ? AnyDirection() * Runtime.Random.Range(2f, 5f) * distanceModifier
            : phase1Direction.Length() > 0.00001f ? Vector3.Normalize(phase1Direction) * phase1Distance : Vector3.Zero);
        var rest = targetLoc - Transform.Position - thrown;
        Push(thrown, delay, phase1Time, phase1EasyType);
        foreach (var phase in phases)
        {
            var way = unit * phase.distance * (phase.randomDirection ? AnyDirection() : phase.direction);
            Push(way, phase.phaseDelay, phase.phaseTime + delay, phase.phaseEasyType);
            rest -= way;
        }
        Push(rest, delay + phase2Delay, phase2Time, phase2EasyType).OnEnd(() =>
        {
            SceneObject.Destroy();
            InvokeUtils.ProtectedInvoke(callback, targetTransform, itemQuantity);
        });
    }

    /// <summary>Ends the flight without the arrival callback.</summary>
    public void Cancel()
    {
        m_Movements.ForEach(static movement => movement.Kill());
        SceneObject.Destroy();
    }

    private static Vector3 AnyDirection()
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Runtime.Random.Range(-180, 180)));
        return new Vector3(cos, sin, 0);
    }

    /// <summary>Adds a movement to those already running.</summary>
    private Tween Push(Vector3 way, float delay, float seconds, Ease ease)
    {
        var done = 0f;
        var movement = Tween.Value(static () => 0f, Advance, 1f, seconds).WithEase(ease).WithDelay(delay).BoundTo(this);
        m_Movements.Add(movement);
        return movement;

        void Advance(float progress)
        {
            Transform.Position += way * (progress - done);
            done = progress;
        }
    }
}

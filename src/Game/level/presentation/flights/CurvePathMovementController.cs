using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves its object along a path, facing forward, and destroys it at the end.</summary>
public sealed class CurvePathMovementController : Component
{
    private const float Scatter = 0.2f;
    private const int MaxTilt = 30;

    /// <summary>Final share of the path over which the pieces of a swarm drift apart.</summary>
    private const float ScatteredShare = 0.7f;

    /// <summary>
    /// Distance before the end, as a share of a curve, at which the object disappears into its target.
    /// </summary>
    private const float ShortOfEnd = 0.05f;

    /// <summary>Distance before the end, as a share of a curve, at which the object rises over the HUD.</summary>
    private const float OverTarget = 0.2f;

    public float totalTime = 1;
    public Ease easyType;

    /// <summary>Frame animation during the flight.</summary>
    public SceneObject? selfAnimation;

    /// <summary>Layer of the object near its target. Before that, it flies beneath what players read.</summary>
    [Authored] internal SortingLayer m_LayerAtTarget;

    /// <param name="callback">Called first on arrival, or at once when there is no path.</param>
    public void Init(
        CurvePathManager pathManager, Transform? targetTransform, float delay, Action<Transform?>? callback,
        Action? onComplete)
    {
        var curves = pathManager.GetPathCount();
        if (curves == 0)
        {
            Arrive();
            return;
        }
        var random = Runtime.Random;
        var offset = new Vector3(
            random.Range(-Scatter, Scatter), random.Range(-Scatter, Scatter), random.Range(-Scatter, Scatter));
        Transform.Angles = new Vector3(0, 0, random.Range(-MaxTilt, MaxTilt));
        Transform.Position = pathManager.GetCurrentPosition(0, out _);
        var group = GetComponent<SortingGroup>();
        if (group != null)
            group.SortingLayer = default;
        Tween.Value(static () => 0f, Move, curves - ShortOfEnd, totalTime)
            .WithEase(easyType).WithDelay(delay).BoundTo(this).OnBegin(Animate).OnEnd(Arrive);

        void Move(float progress)
        {
            // The level may have ended in the meantime.
            if (this == null || pathManager.GetPathCount() == 0)
                return;
            if (group != null && curves - progress < OverTarget)
                group.SortingLayer = m_LayerAtTarget;
            var point = pathManager.GetCurrentPosition(progress, out var tangent);
            Transform.Position = point + Math.Max(0, ScatteredShare - (curves - progress) / curves) * offset;
            Transform.Angles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(tangent.Y, tangent.X)) - 90);
        }

        void Arrive()
        {
            InvokeUtils.ProtectedInvoke(callback, targetTransform);
            InvokeUtils.ProtectedInvoke(onComplete);
            if (GameEntityLink.GetLinkedEntity(SceneObject) is { } entity)
                EntityAssetPoolerUtils.Remove(entity);
            else
                SceneObject.Destroy();
        }
    }

    private void Animate()
    {
        var player = FlashAnimController.TryGetAnimator(selfAnimation);
        if (player == null)
            return;
        player.SceneObject.IsActive = true;
        player.PlayLabel("", playLooped: false);
    }
}

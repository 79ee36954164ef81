using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeTweenTransformNode(TweenTransformNode node) : RuntimeBaseNode<TweenTransformNode>(node)
{
    private Transform? transform;
    private bool enablePosition, enableZRot, enableScale, localPosition, localZRot;
    private Vector3 srcPosition, srcScale, dstPosition, dstScale;
    private float srcZRot, dstZRot, tweenTime, lifetime;

    private Vector3 Position
    {
        get => localPosition ? transform!.LocalPosition : transform!.Position;
        set
        {
            if (localPosition)
                transform!.LocalPosition = value;
            else
                transform!.Position = value;
        }
    }

    private Vector3 Angles
    {
        get => localZRot ? transform!.LocalAngles : transform!.Angles;
        set
        {
            if (localZRot)
                transform!.LocalAngles = value;
            else
                transform!.Angles = value;
        }
    }

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var run = runtimeMapCutscene;
        transform = null;
        if (run.ReadOrNull(Node.transformObjectParam) is not { } given)
        {
            DebugUtils.LogError("TweenTransformNode required param transformObjectParam is not set!");
            return;
        }
        if (given.gameObjectValue == null)
            return;
        transform = given.gameObjectValue.Transform;
        enablePosition = run.Read(Node.enablePositionParam).boolValue;
        enableZRot = run.Read(Node.enableZRotParam).boolValue;
        enableScale = run.Read(Node.enableScaleParam).boolValue;
        localPosition = run.Read(Node.isLocalPositionParam).boolValue;
        localZRot = run.Read(Node.isLocalZRotParam).boolValue;
        (srcPosition, srcZRot, srcScale) = (Position, Angles.Z, transform.LocalScale);
        if (enablePosition)
            dstPosition = new Vector3(run.Read(Node.targetPositionParam).vector2Value, srcPosition.Z);
        if (enableZRot)
            dstZRot = run.Read(Node.targetZRotParam).floatValue;
        if (enableScale)
            dstScale = new Vector3(run.Read(Node.targetScaleParam).vector2Value, srcScale.Z);
        (tweenTime, lifetime) = (run.Read(Node.tweenTimeParam).floatValue, 0);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (transform == null)
            return Finish(runtimeMapCutscene);
        lifetime += Runtime.Clock.FrameTime;
        var t = tweenTime > 0 ? Math.Min(lifetime / tweenTime, 1) : 1;
        var eased = ValueTween.Get(t, Node.tweenType);
        if (enablePosition)
            Position = srcPosition + (dstPosition - srcPosition) * eased;
        if (enableZRot)
            Angles = Angles with { Z = MathUtils.LerpAngleUnclamped(srcZRot, dstZRot, eased) };
        if (enableScale)
            transform.LocalScale = srcScale + (dstScale - srcScale) * eased;
        return t < 1 ? NodeStepResult.Busy : Finish(runtimeMapCutscene);
    }
}

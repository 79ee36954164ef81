/*
 * Moves, turns about Z and scales a transform from its state at activation to the target values.
 * OnActivate reads the parameters and captures the start values once. OnStep adds up frame time,
 * eases the elapsed fraction and writes each enabled channel until the fraction reaches 1. The
 * Position and Angles properties send reads and writes to the same space, local or world.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeTweenTransformNode(TweenTransformNode node) : RuntimeBaseNode<TweenTransformNode>(node)
{
    private Transform? m_Transform;
    private bool m_EnablePosition, m_EnableZRot, m_EnableScale, m_LocalPosition, m_LocalZRot;
    private Vector3 m_SrcPosition, m_SrcScale, m_DstPosition, m_DstScale;
    private float m_SrcZRot, m_DstZRot, m_TweenTime, m_Lifetime;

    private Vector3 Position
    {
        get => m_LocalPosition ? m_Transform!.LocalPosition : m_Transform!.Position;
        set
        {
            if (m_LocalPosition)
                m_Transform!.LocalPosition = value;
            else
                m_Transform!.Position = value;
        }
    }

    private Vector3 Angles
    {
        get => m_LocalZRot ? m_Transform!.LocalAngles : m_Transform!.Angles;
        set
        {
            if (m_LocalZRot)
                m_Transform!.LocalAngles = value;
            else
                m_Transform!.Angles = value;
        }
    }

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var run = runtimeMapCutscene;
        m_Transform = null;
        if (run.ReadOrNull(Node.transformObjectParam) is not { } given)
        {
            DebugUtils.LogError("TweenTransformNode required param transformObjectParam is not set!");
            return;
        }
        // m_Transform stays null here, which makes OnStep finish at once.
        if (given.gameObjectValue == null)
            return;
        m_Transform = given.gameObjectValue.Transform;
        m_EnablePosition = run.Read(Node.enablePositionParam).boolValue;
        m_EnableZRot = run.Read(Node.enableZRotParam).boolValue;
        m_EnableScale = run.Read(Node.enableScaleParam).boolValue;
        // Both space flags must be read before the start values are captured, because Position and
        // Angles choose their space by them. Otherwise a world start could be mixed with a local
        // target.
        m_LocalPosition = run.Read(Node.isLocalPositionParam).boolValue;
        m_LocalZRot = run.Read(Node.isLocalZRotParam).boolValue;
        (m_SrcPosition, m_SrcZRot, m_SrcScale) = (Position, Angles.Z, m_Transform.LocalScale);
        // The target has only X and Y, so Z is taken from the start value and the object keeps its
        // depth.
        if (m_EnablePosition)
            m_DstPosition = new Vector3(run.Read(Node.targetPositionParam).vector2Value, m_SrcPosition.Z);
        if (m_EnableZRot)
            m_DstZRot = run.Read(Node.targetZRotParam).floatValue;
        if (m_EnableScale)
            m_DstScale = new Vector3(run.Read(Node.targetScaleParam).vector2Value, m_SrcScale.Z);
        (m_TweenTime, m_Lifetime) = (run.Read(Node.tweenTimeParam).floatValue, 0);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (m_Transform == null)
            return Finish(runtimeMapCutscene);
        m_Lifetime += Runtime.Clock.FrameTime;
        // With a tween time of 4, t is 0.25 after 1 second, and Min holds it at 1 when the last
        // frame overshoots to 4.02. A time of 0 or less gives 1 directly, which avoids the
        // division and applies the targets in the first step.
        var t = m_TweenTime > 0 ? Math.Min(m_Lifetime / m_TweenTime, 1) : 1;
        var eased = ValueTween.Get(t, Node.tweenType);
        // Computed from the start value, not the current one, so steps do not accumulate: from 2
        // to 10 with eased at 0.25 gives 4. Nothing is clamped here, so an eased value above 1
        // would pass the target.
        if (m_EnablePosition)
            Position = m_SrcPosition + (m_DstPosition - m_SrcPosition) * eased;
        // Only Z is replaced; X and Y are read back from the transform in each step.
        if (m_EnableZRot)
            Angles = Angles with { Z = MathUtils.LerpAngleUnclamped(m_SrcZRot, m_DstZRot, eased) };
        if (m_EnableScale)
            m_Transform.LocalScale = m_SrcScale + (m_DstScale - m_SrcScale) * eased;
        return t < 1 ? NodeStepResult.Busy : Finish(runtimeMapCutscene);
    }
}

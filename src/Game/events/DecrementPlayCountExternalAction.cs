using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fading label that announces, before a level begins, that it uses up one of the day's plays.</summary>
public sealed class DecrementPlayCountExternalAction : ExternalAction
{
    [Authored] internal Label m_Label = null!;
    [Authored] internal Vector3 m_AnimOffset = new(0, 50, 0);

    /// <summary>Seconds.</summary>
    [Authored] internal float m_AnimDuration = 1;

    public override void StartAction(Action? callback)
    {
        m_Label.Colour = m_Label.Colour.WithAlpha(1);
        m_Label.TweenAlpha(0, m_AnimDuration).OnEnd(() => InvokeUtils.ProtectedInvoke(callback));
        m_Label.Transform.TweenLocalPosition(m_AnimOffset, m_AnimDuration).WithEase(Ease.OutCubic);
    }

    protected override void Started()
    {
        m_Label.Colour = m_Label.Colour.WithAlpha(0);
        m_Label.Transform.LocalPosition = Vector3.Zero;
    }
}

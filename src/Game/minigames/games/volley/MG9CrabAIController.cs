using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opponent's crab. It runs after the ball and never jumps.</summary>
public sealed class MG9CrabAIController : AMG9Crab
{
    [Authored] internal Transform m_Ball = null!;

    /// <summary>Distance to the ball at which it stops.</summary>
    [Authored] internal float m_HorizontalThreshold = 1;

    public override void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is null)
            return;
        var isTablet = MiniGame9ParamsHelper.IsTablet(MiniGameplayManager.Instance!.GetScreenAspectRatio);
        m_Speed = paramsHelper.GetFloatParameter(isTablet ? ParameterName.EnemyspeedsIpad : ParameterName.Enemyspeeds);
    }

    protected override void PhysicsStep()
    {
        if (!MiniGameplayManager.IsPlaying)
            return;
        var way = m_Ball.Position.X - Transform.Position.X;
        if (MathF.Abs(way) <= m_HorizontalThreshold)
        {
            Move(isWalking: false, hasFootSteps: false);
            return;
        }
        m_Body.Velocity = new Vector2(way < 0 ? -m_Speed : m_Speed, m_Body.Velocity.Y);
        m_Body.Wake();
        Move(HasFootSteps, HasFootSteps);
    }

    private protected override bool IsGround(string tag) => tag == MiniGameTags.Food;
}

using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opponent's crab. It runs after the ball, never jumps, and is soon out of breath.</summary>
public sealed class MG9CrabAIController : AMG9Crab
{
    /// <summary>
    /// Number of balls that it plays back in a rally. It stands still for the next one and lets it drop; otherwise two
    /// crabs that hardly move would play on forever.
    /// </summary>
    private const int MostReturns = 2;

    /// <summary>Speed with which it reaches any ball.</summary>
    private const float HighestSpeed = 7;

    /// <summary>Where it waits while the ball is on the other side.</summary>
    private const float MiddleOfField = 4;

    [Authored] internal Transform m_Ball = null!;

    /// <summary>Distance to the ball at which it stops.</summary>
    [Authored] internal float m_HorizontalThreshold = 1;

    private int m_Returns;

    /// <summary>Whether it runs as fast as it can, and returns the next ball in any case, away from the player's crab.</summary>
    internal bool IsHurrying { get; set; }

    private bool IsTired => !IsHurrying && m_Returns > MostReturns;

    /// <summary>Counts a hit, and returns whether it sends the ball across the net. Otherwise the ball drops.</summary>
    internal bool PlaysBack() => ++m_Returns <= MostReturns || IsHurrying;

    internal override void EndRally(bool hasWon)
    {
        base.EndRally(hasWon);
        m_Returns = 0;
    }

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
        var way = (m_Ball.Position.X > 0 ? m_Ball.Position.X : MiddleOfField) - Transform.Position.X;
        if (MathF.Abs(way) <= m_HorizontalThreshold || IsTired || HasMood)
        {
            m_Body.Velocity = m_Body.Velocity with { X = IsTired || HasMood ? 0 : StopAtNet(m_Body.Velocity.X) };
            Move(isWalking: false, hasFootSteps: false);
            return;
        }
        var speed = IsHurrying ? HighestSpeed : m_Speed;
        m_Body.Velocity = new Vector2(StopAtNet(way < 0 ? -speed : speed), m_Body.Velocity.Y);
        m_Body.Wake();
        Move(HasFootSteps, HasFootSteps);
    }

    private protected override bool IsGround(string tag) => tag == MiniGameTags.Food;
}

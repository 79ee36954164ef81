using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Player's crab.</summary>
public sealed class MG9CrabController : AMG9Crab, IAxisInputListener
{
    /// <summary>Share of its speed with which the crab sets off, and seconds until it has reached all of it.</summary>
    private const float FirstSpeed = 0.25f, SecondsToSpeed = 0.25f;

    private float m_JumpForce = 5;

    /// <summary>Horizontal input.</summary>
    private float m_InputVelocity;

    private float m_SecondsRunning;

    /// <summary>Button pressed last: left or right.</summary>
    private MiniGameAxis m_Direction;

    /// <summary>Set while a jump is requested. The crab jumps when it touches the ground.</summary>
    private bool m_CanJump;

    /// <summary>Whether the crab has run in this rally.</summary>
    internal bool HasRun { get; private set; }

    /// <summary>The same for the previous rally.</summary>
    internal bool HadRun { get; private set; } = true;

    internal override void EndRally(bool hasWon)
    {
        base.EndRally(hasWon);
        (HadRun, HasRun) = (HasRun, m_InputVelocity != 0);
    }

    public override void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is null)
            return;
        m_Speed = paramsHelper.GetFloatParameter(ParameterName.Speed);
        m_JumpForce = paramsHelper.GetFloatParameter(ParameterName.JumpForce);
    }

    /// <summary>
    /// Handles released buttons even while paused, so that the crab does not keep running afterwards.
    /// </summary>
    public void AxisInputDetected(AxisData data)
    {
        var isPlaying = MiniGameplayManager.IsPlaying;
        if (!isPlaying && data.value != 0)
            return;
        if (data.axis is MiniGameAxis.Left or MiniGameAxis.Right)
        {
            HasRun |= data.value != 0;
            // Players who turn quickly press one button before they release the other.
            if (data.value == 0 && data.axis != m_Direction)
                return;
            m_Direction = data.axis;
            (m_InputVelocity, m_SecondsRunning) = (m_Speed * data.value, 0);
            Move(data.value != 0, isPlaying && data.value != 0 && HasFootSteps);
        }
        else if (data.axis == MiniGameAxis.Jump)
        {
            m_CanJump = data.value > 0;
            AudioManager.Instance.PlaySound("event:/sfx/Minigames/crab_jump");
        }
    }

    protected override void PhysicsStep()
    {
        if (!MiniGameplayManager.IsPlaying)
            return;
        // Short taps make small steps.
        var share = Math.Min(float.Lerp(FirstSpeed, 1, m_SecondsRunning / SecondsToSpeed), 1);
        m_SecondsRunning += (float)Physics.StepLength;
        m_Body.Velocity = new Vector2(StopAtNet(m_InputVelocity * share), m_Body.Velocity.Y);
        m_Body.Wake();
        if (!m_IsGrounded || !m_CanJump)
            return;
        m_Body.Velocity = m_Body.Velocity with { Y = m_JumpForce / 10 * 2 + 2.4525f };
        m_CanJump = false;
    }

    private protected override bool IsGround(string tag) => tag is MiniGameTags.Food or MiniGameTags.Bomb;
}

using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Mark on the sand where the ball comes down, on either side.</summary>
public sealed class MG9LandingMark : Component
{
    /// <summary>Height of the ball's centre when it touches the shell.</summary>
    private const float ShellHeight = -1.2f;

    [Authored] internal MG9BallController m_Ball = null!;

    private Vector3 m_Size;

    internal static float? FindPlace(MG9BallController ball) => ball.FindLanding(ShellHeight, mayTouchNet: true);

    protected override void Created() => m_Size = Transform.LocalScale;

    protected override void Frame()
    {
        var landing = FindPlace(m_Ball);
        Transform.LocalScale = landing is null ? Vector3.Zero : m_Size;
        if (landing is { } place)
            Transform.Position = Transform.Position with { X = place };
    }
}

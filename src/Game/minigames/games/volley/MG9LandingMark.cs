using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Mark on the sand of the player's field, where the crab has to stand to play the ball across the net.</summary>
public sealed class MG9LandingMark : Component
{
    /// <summary>Height of the ball's centre when it touches the shell.</summary>
    private const float ShellHeight = -1.2f;

    /// <summary>Distance to the left of the ball. Whoever stands to the right of the ball plays it backwards.</summary>
    private const float Behind = 0.5f;

    [Authored] internal MG9BallController m_Ball = null!;

    private Vector3 m_Size;

    /// <summary>Returns null while the ball flies elsewhere.</summary>
    internal static float? FindPlace(MG9BallController ball) =>
        ball.FindLanding(ShellHeight) is { } landing and < 0 ? landing - Behind : null;

    protected override void Created() => m_Size = Transform.LocalScale;

    protected override void Frame()
    {
        var landing = FindPlace(m_Ball);
        Transform.LocalScale = landing is null ? Vector3.Zero : m_Size;
        if (landing is { } place)
            Transform.Position = Transform.Position with { X = place };
    }
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Keeps the heroine's speech bubble over her head, or above the things on the counter where it would cover them.
/// </summary>
public sealed class SpeechOverCounter : Component
{
    private const float Seconds = 0.1f;

    /// <summary>Active while the bubble is visible.</summary>
    [Authored] internal SceneObject m_Bubble = null!;

    /// <summary>Lowest and highest position at which the bubble would cover something, in world units.</summary>
    [Authored] internal float m_From, m_To;

    private float m_UsualHeight;

    protected override void Created() => m_UsualHeight = Transform.LocalPosition.Y;

    protected override void LateFrame()
    {
        var speaker = SceneObject.Parent!.Transform;
        var usual = speaker.Position.Y + m_UsualHeight * speaker.Scale.Y;
        var wanted = usual > m_From ? Math.Max(usual, m_To) : usual;
        var share = m_Bubble.IsActive ? 1 - MathF.Exp(-Runtime.Clock.FrameTime / Seconds) : 1;
        Transform.Position = Transform.Position with { Y = float.Lerp(Transform.Position.Y, wanted, share) };
    }
}

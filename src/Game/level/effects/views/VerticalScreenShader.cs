/*
 * Adds speed times frame time to one shader value shared by all drawing, so a material that reads
 * it sees a steadily moving offset. The speed belongs to the component, but the offset and the
 * pause flag are global: several instances add up, and pausing stops them all.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animates the bands that some materials show across the screen.</summary>
public sealed class VerticalScreenShader : Component
{
    private static readonly ShaderValue s_GlobalMaskVerticalOffsetProperty = "_GlobalMaskVerticalOffset";

    /// <summary>Bands per second, upwards.</summary>
    [Authored] internal float m_GlobalMaskVerticalSpeed;

    /// <summary>Pauses or resumes all bands.</summary>
    public static Action<bool> SetPausedAction { get; } = static paused => GameState.Of<Pause>().IsOn = paused;

    public float GlobalMaskVerticalSpeed
    {
        get => m_GlobalMaskVerticalSpeed;
        set => m_GlobalMaskVerticalSpeed = value;
    }

    protected override void Frame()
    {
        // Leaves the shared offset as it is, so bands stop where they are instead of jumping back.
        if (GameState.Of<Pause>().IsOn || MathUtils.Approximately(m_GlobalMaskVerticalSpeed, 0))
            return;
        var values = Runtime.Drawing.CommonValues;
        var offset = values.GetValueOrDefault(s_GlobalMaskVerticalOffsetProperty);
        values[s_GlobalMaskVerticalOffsetProperty] = offset + m_GlobalMaskVerticalSpeed * Runtime.Clock.FrameTime;
    }

    private sealed class Pause
    {
        public bool IsOn;
    }
}

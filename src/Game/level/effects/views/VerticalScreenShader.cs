using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets the bands run that some materials show across the screen.</summary>
public sealed class VerticalScreenShader : Component
{
    private static readonly ShaderValue s_GlobalMaskVerticalOffsetProperty = "_GlobalMaskVerticalOffset";

    /// <summary>Bands a second, upwards.</summary>
    [Authored] internal float m_GlobalMaskVerticalSpeed;

    /// <summary>Holds all of them, or lets them go on.</summary>
    public static Action<bool> SetPausedAction { get; } = static paused => GameState.Of<Pause>().IsOn = paused;

    public float GlobalMaskVerticalSpeed
    {
        get => m_GlobalMaskVerticalSpeed;
        set => m_GlobalMaskVerticalSpeed = value;
    }

    protected override void Frame()
    {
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

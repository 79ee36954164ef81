using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Speed of the game for developers: a power of two, or 0. Also reflects changes made elsewhere.</summary>
public sealed class TimeScale : ASingleton<TimeScale>
{
    private const int Fastest = 64;

    private float m_TimeScale = 1;
    private bool m_IsFirstTimeScale;
    private double m_UnscaledTime = -1;

    public event Action<float>? OnScaleChanged;

    /// <summary>Base-2 logarithm at and below which the game is paused.</summary>
    public static float MinLog2 { get; } = MathUtils.Log2(1f / Fastest) - 1;

    public static float MaxLog2 { get; } = MathUtils.Log2(8);

    public float Scale
    {
        get => m_TimeScale;
        set
        {
            if (!MathUtils.Approximately(value, Runtime.Clock.TimeScale))
            {
                value = MathUtils.ClosestPowerOfTwoClamped(value, Fastest);
                Runtime.Clock.TimeScale = value;
            }
            if (MathUtils.Approximately(value, m_TimeScale))
                return;
            m_TimeScale = value;
            InvokeUtils.ProtectedInvoke(OnScaleChanged, value);
        }
    }

    public float ScaleLog2
    {
        get => m_TimeScale <= 0.5f / Fastest ? MinLog2 : MathUtils.Log2(m_TimeScale);
        set => Scale = value <= MinLog2 ? 0 : MathF.Pow(2, value);
    }

    public void Initialize()
    {
        SetFirstTimeScale(1);
        Scale = Runtime.Clock.TimeScale;
    }

    /// <summary>Only the first call has an effect.</summary>
    public void SetFirstTimeScale(float first)
    {
        if (m_IsFirstTimeScale)
            return;
        m_IsFirstTimeScale = true;
        if (!MathUtils.Approximately(first, Runtime.Clock.TimeScale))
            Runtime.Clock.TimeScale = first;
    }

    /// <summary>Call once a frame.</summary>
    public void Update()
    {
        if (m_UnscaledTime == Runtime.Clock.UnscaledGameTime)
            return;
        m_UnscaledTime = Runtime.Clock.UnscaledGameTime;
        Scale = Runtime.Clock.TimeScale;
    }
}

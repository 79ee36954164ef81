/*
 * Shows the game speed on a slider in base-2 logarithms and on a label as a plain factor. Slider
 * moves go to the TimeScale singleton. While enabled, the panel polls that singleton each frame,
 * so a speed set directly on the clock also comes back, through OnScaleChanged, to Refresh.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Panel with which developers slow down, pause or speed up the game.</summary>
public sealed class TimeScaleView : ASingletonView<TimeScale>
{
    /// <summary>Each step doubles the speed.</summary>
    [Authored] internal Slider m_Log2Slider;

    [Authored] internal Label m_ScaleText;

    /// <summary>Shown while the speed is not 1.</summary>
    [Authored] internal SceneObject m_ActiveRootIfScaled;

    public void SetScaleLog2(float log2)
    {
        TimeScale.Instance.ScaleLog2 = log2;
        // Needed besides the event: 1.2 on the slider gives about 2.3, snapped to 2. If the speed
        // was 2 already, no event comes to move the slider back to 1.
        Refresh(TimeScale.Instance.Scale);
    }

    protected override void Enabled()
    {
        base.Enabled();
        var scale = TimeScale.Instance;
        scale.Initialize();
        (m_Log2Slider.Least, m_Log2Slider.Most) = (TimeScale.MinLog2, TimeScale.MaxLog2);
        m_Log2Slider.Changed.Add(SetScaleLog2);
        Refresh(scale.Scale);
        scale.OnScaleChanged += Refresh;
    }

    protected override void Frame() => TimeScale.Instance.Update();

    protected override void Disabled()
    {
        m_Log2Slider.Changed.Remove(SetScaleLog2);
        if (TimeScale.InstanceOrNull is { } scale)
            scale.OnScaleChanged -= Refresh;
    }

    private void Refresh(float factor)
    {
        m_Log2Slider.Value = TimeScale.Instance.ScaleLog2;
        m_ScaleText.Text = factor.ToString(CultureInfo.InvariantCulture);
        SceneNodeView.SetActive(m_ActiveRootIfScaled, !MathUtils.Approximately(factor, 1));
    }
}

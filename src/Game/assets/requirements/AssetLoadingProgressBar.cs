/*
 * Shows one fraction as a sliding image, a filled image, a fill bar and a percent text, and
 * remembers the last fraction and the last formatted percent to skip repeated work.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Displays loading progress in any of its optional parts.</summary>
public sealed class AssetLoadingProgressBar : Component
{
    /// <summary>Slides in from the left.</summary>
    [Authored] internal Image? m_HorizontalSliderImage;

    [Authored] internal Image? m_ProgressFillImage;
    [Authored] internal FillBar m_FillBar;
    [Authored] internal Label? m_LoadingProgressText;

    /// <summary>
    /// Lies far outside 0 to 1, so that the first SetProgress gets past the comparison, even with
    /// 0.
    /// </summary>
    private float m_PreviousProgressFraction = float.MinValue;
    private int m_PreviousFormattedPercent = int.MinValue;
    private string m_PreviousFormattedText = "";

    /// <param name="frac">0 to 1.</param>
    public void SetProgress(float frac)
    {
        if (MathUtils.Approximately(frac, m_PreviousProgressFraction))
            return;
        m_PreviousProgressFraction = frac;
        if (m_HorizontalSliderImage != null)
        {
            var slider = m_HorizontalSliderImage.Transform;
            // At 0 the image lies one full width to the left, at 1 in its resting place; 0.25 with
            // a width of 200 gives x = -150.
            slider.LocalPosition = new Vector3((frac - 1) * slider.Size.X, 0, 0);
        }
        if (m_ProgressFillImage != null)
            m_ProgressFillImage.FillAmount = frac;
        m_FillBar.Share = frac;
        if (m_LoadingProgressText != null)
            m_LoadingProgressText.Text = GetProgressText(frac);
    }

    public void Reset() => SetProgress(0);

    /// <summary>Formats whole percent in the player's language.</summary>
    public string GetProgressText(float frac)
    {
        const string Text = "LOC_ID_LOADING_PERCENTAGE";
        var percent = MathUtils.RoundFloat(frac * 100);
        // Compares whole percent, so 0.421 and 0.424 both reuse the text for 42.
        if (percent == m_PreviousFormattedPercent)
            return m_PreviousFormattedText;
        m_PreviousFormattedPercent = percent;
        var number = StringUtils.FormatNumber(percent);
        var strings = StringManager.Instance;
        return m_PreviousFormattedText =
            strings.HasString(Text) ? strings.GetString(Text, [number]) : number + "%";
    }
}

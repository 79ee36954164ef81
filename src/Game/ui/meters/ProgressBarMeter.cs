using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Progress bar with a number, which changes its look when full.</summary>
public sealed class ProgressBarMeter : Component
{
    public Sprite? normalFillSprite;
    public Sprite? maxFillSprite;
    public Image? fillImage;
    public Label? progressText;
    public ProgressFillImageType fillImageType;

    /// <summary>Whether a full bar also shows what exceeds the goal and counts towards the next one.</summary>
    public bool showsSurplus;

    private CanvasTransform? m_FillImageRectTransform;
    private float m_OriginalWidth;

    public enum ProgressFillImageType
    {
        /// <summary>Changes the width of the image.</summary>
        Sliced = 0,

        /// <summary>Crops the image.</summary>
        Filled = 1,
    }

    public void SetProgress(ProgressUnit unit)
    {
        if (progressText != null)
        {
            var (total, goal) = ((int)unit.totalProgress, (int)unit.maxProgress);
            progressText.Text = StringUtils.FormatNumbers($"{Math.Min(total, goal)}/{goal}")
                + (total >= goal ? " <sprite name=\"check\">" : "")
                + (showsSurplus && total > goal ? StringUtils.FormatNumbers($"  +{total - goal}") : "");
        }
        if (fillImage == null)
            return;
        if (m_FillImageRectTransform == null)
        {
            m_FillImageRectTransform = fillImage.Transform;
            m_OriginalWidth = m_FillImageRectTransform.Size.X;
        }
        var share = unit.GetPercentage();
        fillImage.Sprite = share >= 1 ? maxFillSprite : normalFillSprite;
        if (fillImageType == ProgressFillImageType.Filled)
            fillImage.FillAmount = share;
        else
            // Keeps its round ends, even when almost empty.
            m_FillImageRectTransform.SetSize(
                Axis.Horizontal, share > 0 ? Math.Max(m_FillImageRectTransform.Size.Y, share * m_OriginalWidth) : 0);
    }
}

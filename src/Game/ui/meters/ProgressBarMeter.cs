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

    /// <summary>Whether the number still names the goal when it has been reached. That needs a wide bar.</summary>
    public bool keepsGoal;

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
        // What exceeds the goal counts towards the next one, so it is shown, but not as a part of this goal.
        if (progressText != null)
        {
            var isFull = unit.totalProgress >= unit.maxProgress;
            var goal = isFull && !keepsGoal ? "" : $"/{(int)unit.maxProgress}";
            progressText.Text = StringUtils.FormatNumbers($"{(int)unit.totalProgress}{goal}")
                + (isFull ? " <sprite name=\"check\">" : "");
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
            m_FillImageRectTransform.SetSize(Axis.Horizontal, share * m_OriginalWidth);
    }
}

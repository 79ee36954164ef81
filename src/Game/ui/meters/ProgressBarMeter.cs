using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A bar with its amount, which looks otherwise once it is full.</summary>
public sealed class ProgressBarMeter : Component
{
    public Sprite? normalFillSprite;
    public Sprite? maxFillSprite;
    public Image? fillImage;
    public Label? progressText;
    public ProgressFillImageType fillImageType;

    private CanvasTransform? m_FillImageRectTransform;
    private float m_OriginalWidth;

    public enum ProgressFillImageType
    {
        /// <summary>The image gets narrower.</summary>
        Sliced = 0,

        /// <summary>The image is cut off.</summary>
        Filled = 1,
    }

    public void SetProgress(ProgressUnit unit)
    {
        if (progressText != null)
            progressText.Text = $"{(int)unit.totalProgress}/{(int)unit.maxProgress}";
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

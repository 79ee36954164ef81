using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>How far a thing is upgraded. Its next level shines through.</summary>
public sealed class RecommendedUpgradeProgressBar : Component
{
    [Authored] internal CanvasTransform? rectTransform;
    [Authored] internal CanvasTransform? filledMask;
    [Authored] internal CanvasTransform? nextMask;

    /// <summary>There at the last level.</summary>
    [Authored] internal SceneObject? maxText;

    /// <summary>Between the levels, drawn for the greatest number of them.</summary>
    [Authored] internal CanvasTransform[] m_Lines = [];

    public void SetProgress(int progress, int maxProgress, bool highlightNextLevel)
    {
        SceneNodeView.SetActive(maxText, progress == maxProgress);
        if (rectTransform == null || maxProgress < 1)
            return;
        var width = rectTransform.Size.X;
        SetWidth(filledMask, width * progress / maxProgress);
        SetWidth(nextMask, width * Math.Min(progress + 1, maxProgress) / maxProgress);
        for (var i = 0; i < m_Lines.Length; i++)
        {
            SceneNodeView.SetActive(m_Lines[i], i < maxProgress - 1);
            m_Lines[i].AnchoredPosition =
                m_Lines[i].AnchoredPosition with { X = width * (i + 1) / maxProgress };
        }
    }

    public void SetUpgradedProgressBar(int maxUpgradeLevel, int currentUpgradeLevel) =>
        SetProgress(currentUpgradeLevel, maxUpgradeLevel, false);

    private static void SetWidth(CanvasTransform? mask, float width)
    {
        if (mask != null)
            mask.SetSize(Axis.Horizontal, width);
    }
}

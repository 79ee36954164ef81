using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Upgrade level of an item. The next level is shown translucent, if it is unlocked.</summary>
public sealed class RecommendedUpgradeProgressBar : Component
{
    [Authored] internal CanvasTransform rectTransform;
    [Authored] internal CanvasTransform filledMask;
    [Authored] internal CanvasTransform nextMask;

    /// <summary>Shown at the last level.</summary>
    [Authored] internal SceneObject maxText;

    /// <summary>Lines between the levels, for the maximum number of levels.</summary>
    [Authored] internal CanvasTransform[] m_Lines = [];

    public void SetProgress(int progress, int maxProgress, bool highlightNextLevel)
    {
        SceneNodeView.SetActive(maxText, progress == maxProgress);
        if (maxProgress < 1)
            return;
        var width = rectTransform.Size.X;
        SetWidth(filledMask, width * progress / maxProgress);
        SetWidth(nextMask, width * Math.Min(progress + (highlightNextLevel ? 1 : 0), maxProgress) / maxProgress);
        for (var i = 0; i < m_Lines.Length; i++)
        {
            SceneNodeView.SetActive(m_Lines[i], i < maxProgress - 1);
            m_Lines[i].AnchoredPosition =
                m_Lines[i].AnchoredPosition with { X = width * (i + 1) / maxProgress };
        }
    }

    public void SetUpgradedProgressBar(int maxUpgradeLevel, int currentUpgradeLevel) =>
        SetProgress(currentUpgradeLevel, maxUpgradeLevel, false);

    private static void SetWidth(CanvasTransform mask, float width) => mask.SetSize(Axis.Horizontal, width);
}

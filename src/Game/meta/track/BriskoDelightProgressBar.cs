using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Parts of a progress bar that is revealed by a mask.</summary>
public sealed class BriskoDelightProgressBar
{
    public SceneObject? m_Root;
    public CanvasTransform? m_Bar;
    public CanvasTransform? m_BarMask;
    public CanvasTransform? m_Fill;
    public Label? m_ProgressLabel;
}

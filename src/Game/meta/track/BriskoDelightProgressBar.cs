using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The parts of a bar that is seen as far as its mask is wide.</summary>
public sealed class BriskoDelightProgressBar
{
    public SceneObject? m_Root;
    public CanvasTransform? m_Bar;
    public CanvasTransform? m_BarMask;
    public CanvasTransform? m_Fill;
    public Label? m_ProgressLabel;
}

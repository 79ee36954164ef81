namespace Marrowick.Engine;

/// <summary>
/// Gives rectangles their size or place. Whenever something has changed that may matter to it, four steps run before
/// the next picture: widths are measured, children first; widths are given out, parents first; then the same for
/// heights. Switched off it leaves everything where it is.
/// </summary>
public abstract class LayoutController : CanvasComponent
{
    protected internal virtual void Measure(Axis axis) { }

    protected internal abstract void Arrange(Axis axis);

    /// <summary>Asks for a new layout before the next picture.</summary>
    protected void MarkLayout() => Transform.MarkLayout();

    /// <summary>Changes a setting that the layout goes by.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (Change(ref field, value))
            MarkLayout();
    }

    private protected override void Switched()
    {
        Transform.Controllers += IsOn ? 1 : -1;
        MarkLayout();
    }
}

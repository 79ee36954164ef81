namespace Marrowick.Engine;

/// <summary>
/// Sets the size or position of rectangles. After a relevant change, four steps run before the next picture: widths are
/// measured, children first; widths are assigned, parents first; then the same for heights. While disabled, it leaves
/// everything as it is.
/// </summary>
public abstract class LayoutController : CanvasComponent
{
    protected internal virtual void Measure(Axis axis) { }

    protected internal abstract void Arrange(Axis axis);

    /// <summary>Requests a new layout before the next picture.</summary>
    protected void MarkLayout() => Transform.MarkLayout();

    /// <summary>Changes a setting that affects the layout.</summary>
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

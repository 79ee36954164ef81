namespace Marrowick.Engine;

/// <summary>A component that goes by the rectangle of its object, and cannot lie on one without.</summary>
public abstract class CanvasComponent : Component
{
    public new CanvasTransform Transform => (CanvasTransform)base.Transform;

    internal sealed override bool NeedsRectangle => true;

    /// <summary>False when the field has the value already.</summary>
    private protected static bool Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        return true;
    }
}

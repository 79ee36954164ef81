namespace Marrowick.Engine;

/// <summary>A component that uses the rectangle of its object, and needs an object that has one.</summary>
public abstract class CanvasComponent : Component
{
    public new CanvasTransform Transform => (CanvasTransform)base.Transform;

    internal sealed override bool NeedsRectangle => true;

    /// <summary>Returns false when the field already has the value.</summary>
    private protected static bool Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        return true;
    }
}

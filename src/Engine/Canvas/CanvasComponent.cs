namespace Marrowick.Engine;

/// <summary>A component that goes by the rectangle of its object, and cannot lie on one without.</summary>
public abstract class CanvasComponent : Component
{
    public new CanvasTransform Transform => (CanvasTransform)base.Transform;

    internal sealed override bool NeedsRectangle => true;
}

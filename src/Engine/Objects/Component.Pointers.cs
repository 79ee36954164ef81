using System.Numerics;

namespace Marrowick.Engine;

/// <remarks>
/// Pointer events go to the nearest object, from the one under the pointer upwards, that has an enabled component with
/// the hook; all such components of that object are called. The mouse is pointer 0.
/// </remarks>
public abstract partial class Component
{
    /// <summary>A pressed pointer has moved onto the object or one of its descendants.</summary>
    protected internal virtual void PointerEntered(PointerEvent pointer) { }

    protected internal virtual void PointerLeft(PointerEvent pointer) { }

    protected internal virtual void PointerDown(PointerEvent pointer) { }

    /// <summary>Called wherever the pointer is by then, and also when it starts to drag something else.</summary>
    protected internal virtual void PointerUp(PointerEvent pointer) { }

    /// <summary>Pressed and released over the same object without a drag.</summary>
    protected internal virtual void PointerClicked(PointerEvent pointer) { }

    /// <summary>
    /// A pointer that may start a drag was pressed. Called on every component that the drag could reach, before any
    /// other hook of this press.
    /// </summary>
    protected internal virtual void DragPossible(PointerEvent pointer) { }

    /// <summary>
    /// True when a drag or scroll in this direction is meant for this component. Otherwise the nearest ancestor that
    /// accepts it gets it; if none does, the nearest component keeps it.
    /// </summary>
    /// <param name="way">Direction on the screen.</param>
    internal virtual bool WantsWay(Vector2 way) => true;

    protected internal virtual void DragStarted(PointerEvent pointer) { }

    protected internal virtual void Dragged(PointerEvent pointer) { }

    protected internal virtual void DragEnded(PointerEvent pointer) { }

    protected internal virtual void WheelTurned(PointerEvent pointer) { }

    /// <summary>Called when this becomes the last pressed object.</summary>
    protected internal virtual void Selected() { }

    /// <summary>Called when something else, or nothing, is pressed after this object.</summary>
    protected internal virtual void Deselected() { }
}

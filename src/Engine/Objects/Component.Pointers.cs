using System.Numerics;

namespace Marrowick.Engine;

/// <remarks>
/// What a finger does reaches the nearest object, from the one under it upwards, that has a component at work with the
/// hook; all such components there are told. The mouse is finger 0.
/// </remarks>
public abstract partial class Component
{
    /// <summary>A pressing finger has come onto the object or something below it.</summary>
    protected internal virtual void PointerEntered(PointerEvent pointer) { }

    protected internal virtual void PointerLeft(PointerEvent pointer) { }

    protected internal virtual void PointerDown(PointerEvent pointer) { }

    /// <summary>Wherever the finger is by then; also when it starts to drag something else.</summary>
    protected internal virtual void PointerUp(PointerEvent pointer) { }

    /// <summary>Down and up again over the same object, and nothing was dragged.</summary>
    protected internal virtual void PointerClicked(PointerEvent pointer) { }

    /// <summary>
    /// A finger has come down that may start to drag. All are told that a drag could reach, before anybody else hears
    /// of the finger.
    /// </summary>
    protected internal virtual void DragPossible(PointerEvent pointer) { }

    /// <summary>
    /// Whether a drag or a turn of the wheel this way is meant for it. Otherwise the next one above that wants it gets
    /// it; what nobody wants stays with the nearest.
    /// </summary>
    /// <param name="way">On the screen.</param>
    internal virtual bool WantsWay(Vector2 way) => true;

    protected internal virtual void DragStarted(PointerEvent pointer) { }

    protected internal virtual void Dragged(PointerEvent pointer) { }

    protected internal virtual void DragEnded(PointerEvent pointer) { }

    protected internal virtual void WheelTurned(PointerEvent pointer) { }

    /// <summary>The player's attention is here now: it was pressed last.</summary>
    protected internal virtual void Selected() { }

    /// <summary>Something else, or nothing, was pressed since.</summary>
    protected internal virtual void Deselected() { }
}

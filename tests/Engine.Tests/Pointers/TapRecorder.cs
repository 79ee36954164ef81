/*
 * Writes each pointer callback to the shared Recorder.Row as "name.hook", so that pointer tests
 * can compare whole sequences as one line, and then calls Act, through which a test can interfere
 * in the middle of a tap.
 */
namespace Marrowick.Engine.Tests;

/// <summary>Records pointer events, but accepts no drags.</summary>
internal sealed class TapRecorder : Component
{
    /// <summary>Called with the name of the callback.</summary>
    public Action<string>? Act { get; set; }

    protected internal override void PointerEntered(PointerEvent pointer) => Note("in", pointer);

    protected internal override void PointerLeft(PointerEvent pointer) => Note("out", pointer);

    protected internal override void PointerDown(PointerEvent pointer) => Note("down", pointer);

    protected internal override void PointerUp(PointerEvent pointer) => Note("up", pointer);

    protected internal override void PointerClicked(PointerEvent pointer) => Note("click", pointer);

    private void Note(string hook, PointerEvent pointer)
    {
        // Finger 0 adds no number, so its press reads "button.down" and that of finger 1
        // "button.down1". The line is written before Act runs, because Act may destroy this
        // object.
        Recorder.Row.Add($"{SceneObject.Name}.{hook}{(pointer.Finger > 0 ? pointer.Finger : null)}");
        Act?.Invoke(hook);
    }
}

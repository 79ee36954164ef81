namespace Marrowick.Engine;

public enum PlatformEventKind
{
    PointerMoved,
    PointerDown,
    PointerUp,
    PointerCancelled,
    Wheel,
    KeyDown,
    KeyUp,
    Text,

    /// <summary>A text that several keys put together, as far as it is; empty when that is given up.</summary>
    TextComposed,
    Resized,
    FocusGained,
    FocusLost,
    Minimised,
    Restored,
    CloseAsked,
}

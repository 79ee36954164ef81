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

    /// <summary>Text of an unfinished input method composition; empty when it was cancelled.</summary>
    TextComposed,
    Resized,
    FocusGained,
    FocusLost,
    Minimised,
    Restored,
    CloseAsked,
}

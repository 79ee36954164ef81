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
    Resized,
    FocusGained,
    FocusLost,
    Minimised,
    Restored,
    CloseAsked,
}

using System.Numerics;

namespace Marrowick.Engine;

/// <summary>An event of the window, mouse, keyboard or touch screen. Tests create them, too.</summary>
/// <param name="Finger">0 is the left mouse button or the first finger.</param>
/// <param name="Position">Pixels from the lower left corner of the window.</param>
/// <param name="Amount">Wheel steps, or the new size of the window.</param>
/// <param name="Text">The typed text; for a key, the letter that it has on this keyboard.</param>
public readonly record struct PlatformEvent(
    PlatformEventKind Kind,
    int Finger = 0,
    Vector2 Position = default,
    Vector2 Amount = default,
    Key Key = Key.None,
    string Text = "");

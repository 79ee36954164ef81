using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Something that happened outside: the window, a hand on mouse, keys or glass. Tests make them too.</summary>
/// <param name="Finger">0 is the left mouse button or the first finger.</param>
/// <param name="Position">Pixels from the lower left corner of the window.</param>
/// <param name="Amount">Steps of the wheel; the new size of the window.</param>
/// <param name="Text">What was typed; of a key, the letter that this keyboard has there.</param>
public readonly record struct PlatformEvent(
    PlatformEventKind Kind,
    int Finger = 0,
    Vector2 Position = default,
    Vector2 Amount = default,
    Key Key = Key.None,
    string Text = "");

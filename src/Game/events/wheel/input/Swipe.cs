namespace Marrowick.Game;

/// <summary>The way that a finger has gone.</summary>
public enum Swipe
{
    Invalid,
    Clockwise,
    Anticlockwise,
    Horizontal,
    Vertical,
}

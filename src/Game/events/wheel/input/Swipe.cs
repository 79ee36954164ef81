namespace Marrowick.Game;

/// <summary>Direction of a swipe.</summary>
public enum Swipe
{
    Invalid,
    Clockwise,
    Anticlockwise,
    Horizontal,
    Vertical,
}

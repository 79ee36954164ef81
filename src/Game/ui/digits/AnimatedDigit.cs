/*
 * Passes one digit's character and animation name from scheduler to view.
 */
namespace Marrowick.Game;

public sealed class AnimatedDigit
{
    public char Char { get; set; }

    public string AnimationName { get; set; } = "";
}

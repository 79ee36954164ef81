namespace Marrowick.Content;

/// <summary>
/// How an arm or a leg is bent, in degrees with the clock: the upper half from hanging straight down, the lower half
/// from the upper one, the hand from the lower one.
/// </summary>
internal readonly record struct Bend(float Upper, float Lower, float Hand = 0);

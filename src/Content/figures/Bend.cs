namespace Marrowick.Content;

/// <summary>
/// Pose of an arm or leg, in clockwise degrees: upper half from hanging straight down, lower half relative to the
/// upper, hand relative to the lower.
/// </summary>
internal readonly record struct Bend(float Upper, float Lower, float Hand = 0);

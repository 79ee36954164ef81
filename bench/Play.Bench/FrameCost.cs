namespace Marrowick.Play.Bench;

/// <param name="Time">Milliseconds by the clock.</param>
/// <param name="Work">Milliseconds in which the game's thread had a core: other programs hardly change them.</param>
/// <param name="Bytes">Allocated by that thread.</param>
internal readonly record struct FrameCost(double Time, double Work, long Bytes);

namespace Marrowick.Play.Bench;

/// <param name="Time">Milliseconds by the clock, up to where OpenGL takes over.</param>
/// <param name="Work">Milliseconds in which the game's thread had a core: other programs hardly change them.</param>
/// <param name="Drawing">Milliseconds by the clock for which OpenGL then was still drawing.</param>
/// <param name="Bytes">Allocated by the game's thread.</param>
internal readonly record struct FrameCost(double Time, double Work, double Drawing, long Bytes);

namespace Marrowick.Play.Bench;

/// <param name="Time">Milliseconds of real time, until OpenGL takes over.</param>
/// <param name="Work">Milliseconds of CPU time of the game's thread; hardly affected by other programs.</param>
/// <param name="Drawing">Milliseconds of real time for which OpenGL was still drawing afterwards.</param>
/// <param name="Bytes">Bytes allocated by the game's thread.</param>
internal readonly record struct FrameCost(double Time, double Work, double Drawing, long Bytes);

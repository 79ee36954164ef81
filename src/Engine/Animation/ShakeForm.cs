using System.Numerics;

namespace Marrowick.Engine;

/// <param name="Strength">Maximum offset for each axis.</param>
/// <param name="Swings">Swings per second.</param>
/// <param name="Randomness">Greatest deviation from the opposite direction, in degrees.</param>
/// <param name="Fades">Weakens the shake towards its end.</param>
/// <param name="IsWhole">Rounds the value to whole numbers.</param>
public readonly record struct ShakeForm(
    Vector3 Strength, int Swings = 10, float Randomness = 90, bool Fades = true, bool IsWhole = false);

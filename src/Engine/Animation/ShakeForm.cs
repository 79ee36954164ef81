using System.Numerics;

namespace Marrowick.Engine;

/// <summary>How something is shaken.</summary>
/// <param name="Strength">The farthest that each axis goes.</param>
/// <param name="Swings">In a second.</param>
/// <param name="Randomness">Degrees by which a swing may miss the way back.</param>
/// <param name="Fades">Gets weaker towards its end.</param>
/// <param name="IsWhole">Only whole numbers are shown.</param>
public readonly record struct ShakeForm(
    Vector3 Strength, int Swings = 10, float Randomness = 90, bool Fades = true, bool IsWhole = false);

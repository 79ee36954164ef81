/*
 * Stores happiness as a percentage beside the visibility of its meter, so the value can exist
 * while the meter is hidden.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class HappinessComponent : IComponent
{
    public float currentPercent;

    /// <summary>Visibility of the happiness meter.</summary>
    public bool isVisible;

    /// <summary>
    /// Rounds to one decimal for display only: 82.46 appears as 82.5.
    /// </summary>
    public override string ToString() => $"Happiness({currentPercent:N1})";
}

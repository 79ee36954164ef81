using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets somebody in town look and move otherwise at times.</summary>
public sealed class SpineStatusOverride : Component
{
    [Authored] internal SpineStatusOverrideRule[] spawnRules = [];

    /// <summary>The first that holds now; null for none.</summary>
    public SpineStatusOverrideRule? GetOverrideStatus() =>
        Array.Find(spawnRules, static rule => rule.spawnRule?.IsValid() == true);
}

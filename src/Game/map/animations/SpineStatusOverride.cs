using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Changes the look and behaviour of a character in town under certain conditions.</summary>
public sealed class SpineStatusOverride : Component
{
    [Authored] internal SpineStatusOverrideRule[] spawnRules = [];

    /// <summary>Returns the first rule that applies now, or null.</summary>
    public SpineStatusOverrideRule? GetOverrideStatus() =>
        Array.Find(spawnRules, static rule => rule.spawnRule?.IsValid() == true);
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Maps common animation names to the character's own.</summary>
public sealed class MapCharacterAnimationNameLookups : Component
{
    [Authored] internal AnimationNameLookup[] animationNameLookups = [];

    /// <summary>Returns null when the character has no animation of its own for the name.</summary>
    public string? GetAnimNameForLookup(string lookupName) =>
        Array.Find(animationNameLookups, lookup => lookup.lookupName == lookupName)?.animationName;

    public sealed class AnimationNameLookup
    {
        public string lookupName = "";
        public string animationName = "";
    }
}

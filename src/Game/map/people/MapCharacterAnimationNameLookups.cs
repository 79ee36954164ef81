using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Says what somebody in town calls the movements that scenes ask everybody for.</summary>
public sealed class MapCharacterAnimationNameLookups : Component
{
    [Authored] internal AnimationNameLookup[] animationNameLookups = [];

    /// <summary>Null when he has nothing of his own for it.</summary>
    public string? GetAnimNameForLookup(string lookupName) =>
        Array.Find(animationNameLookups, lookup => lookup.lookupName == lookupName)?.animationName;

    public sealed class AnimationNameLookup
    {
        public string lookupName = "";
        public string animationName = "";
    }
}

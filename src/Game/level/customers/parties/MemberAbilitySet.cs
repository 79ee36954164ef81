using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What one member of a party can do, and where he is seen.</summary>
public sealed class MemberAbilitySet
{
    /// <summary>Shared with the configuration.</summary>
    public CharacterAbility[] abilities = [];

    public Transform? memberTransform;
}

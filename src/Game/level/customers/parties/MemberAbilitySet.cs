using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Abilities of a party member and the member's position.</summary>
public sealed class MemberAbilitySet
{
    /// <summary>Shared with the configuration, so do not modify.</summary>
    public CharacterAbility[] abilities = [];

    public Transform? memberTransform;
}

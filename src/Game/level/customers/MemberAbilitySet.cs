using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What one member of a party can do, and where he stands.</summary>
public sealed class MemberAbilitySet
{
    public CharacterAbility[] abilities = [];
    public Transform? memberTransform;
}

using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks the node whose children are the members of a party.</summary>
[PlainView]
public sealed class CustomerPartyMembersParentComponent : Cloneable, IComponent;

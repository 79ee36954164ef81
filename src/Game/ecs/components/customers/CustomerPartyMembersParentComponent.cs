using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The node of a party that its members hang on.</summary>
[PlainView]
public sealed class CustomerPartyMembersParentComponent : Cloneable, IComponent;

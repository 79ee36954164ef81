using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>These guests find a table without being shown to it.</summary>
public sealed class AutoOccupyAbilityComponent : Cloneable, IComponent;

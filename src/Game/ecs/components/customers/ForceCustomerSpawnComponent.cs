using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Makes the next party come at once, without its delay.</summary>
public sealed class ForceCustomerSpawnComponent : Cloneable, IComponent;

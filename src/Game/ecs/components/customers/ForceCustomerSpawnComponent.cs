using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The next party comes now, without its delay.</summary>
public sealed class ForceCustomerSpawnComponent : Cloneable, IComponent;

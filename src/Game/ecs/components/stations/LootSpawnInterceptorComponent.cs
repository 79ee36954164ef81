using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Prevents loot piles at this station.</summary>
[PlainView]
public sealed class LootSpawnInterceptorComponent : Cloneable, IComponent;

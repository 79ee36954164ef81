using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Keeps the pile from appearing here.</summary>
[PlainView]
public sealed class LootSpawnInterceptorComponent : Cloneable, IComponent;

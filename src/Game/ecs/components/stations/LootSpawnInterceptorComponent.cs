using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Keeps the pile from appearing here.</summary>
public sealed class LootSpawnInterceptorComponent : Cloneable, IComponent;

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pools whose key is the template itself.</summary>
public sealed class GameObjectPoolController : APrefabPoolController<SceneObject>;

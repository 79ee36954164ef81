using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pools by the template itself.</summary>
public sealed class GameObjectPoolController : APrefabPoolController<SceneObject>;

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A place in town that can be built on. There is none so far.</summary>
[Unbuilt("town")]
public sealed class GroupSelector : Component;

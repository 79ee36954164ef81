using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A spot in town where somebody can stand and do something.</summary>
[Unbuilt("people")]
public sealed class MapHardpoint : Component;

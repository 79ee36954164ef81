using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Somebody who lives in town.</summary>
[Unbuilt("people")]
public class MapCharacter : Component;

namespace Marrowick.Game;

/// <summary>Somebody in town who is a figure with bones.</summary>
[Unbuilt("people")]
public sealed class SpineMapCharacter : MapCharacter;

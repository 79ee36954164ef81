namespace Marrowick.Server;

/// <summary>Things to wear: those that the heroine has on, or all that the player owns.</summary>
internal sealed record Outfit(int Id, int[] ItemIds);

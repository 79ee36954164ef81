namespace Marrowick.Game;

/// <summary>Toggles of which exactly one is on.</summary>
public sealed class ToggleGroup
{
    public int[] exclusiveIndexes = [];
}

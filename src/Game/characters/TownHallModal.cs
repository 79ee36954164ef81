using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Where the player chooses how the town looks.</summary>
[Unbuilt("collections")]
public sealed class TownHallModal : Component
{
    internal (int Tab, int Category, object? Item) Shown { get; private set; } = (-1, -1, null);

    public void ShowTabCategoryItem(int tabIndex, int category, object? specificItem) =>
        Shown = (tabIndex, category, specificItem);
}

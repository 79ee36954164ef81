namespace Marrowick.Game;

/// <summary>A row of toggles, some of which exclude each other.</summary>
public sealed class TogglePanel
{
    public bool anyToggleChanged;
    public ToggleGroup?[] groups = [];
    public bool[] toggles = [];

    /// <summary>In each group the first that is on stays on; with none on, the group's first comes on.</summary>
    public void UpdateToggles()
    {
        foreach (var group in groups)
        {
            if (group is not { exclusiveIndexes: [var first, ..] indexes })
                continue;
            var on = Array.FindIndex(indexes, i => toggles.ElementAtOrDefault(i));
            var chosen = on < 0 ? first : indexes[on];
            foreach (var index in indexes)
            {
                if (index < 0 || index >= toggles.Length || toggles[index] == (index == chosen))
                    continue;
                toggles[index] = index == chosen;
                anyToggleChanged = true;
            }
        }
    }
}

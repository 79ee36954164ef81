namespace Marrowick.Game;

/// <summary>Row of toggles, some of which exclude each other.</summary>
public sealed class TogglePanel
{
    public bool anyToggleChanged;
    public ToggleGroup?[] groups = [];
    public bool[] toggles = [];

    /// <summary>Leaves only the first active toggle of each group on; if none is, turns on the first one.</summary>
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

namespace Marrowick.Engine;

/// <summary>Toggles of which one at the most is checked.</summary>
public sealed class ToggleSet : Component
{
    /// <summary>The last one can be unchecked too.</summary>
    public bool AllowsNone;

    /// <summary>Those at work.</summary>
    internal List<Toggle> Toggles { get; } = [];

    internal bool Needs(Toggle last) => !AllowsNone && !Toggles.Exists(toggle => toggle != last && toggle.IsChecked);

    internal void UncheckAllBut(Toggle one)
    {
        foreach (var toggle in Toggles.ToArray())
        {
            if (toggle != one)
                toggle.IsChecked = false;
        }
    }
}

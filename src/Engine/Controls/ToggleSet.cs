namespace Marrowick.Engine;

/// <summary>Toggles of which one at the most is checked, hidden or not.</summary>
public sealed class ToggleSet : Component
{
    /// <summary>The last one can be unchecked too.</summary>
    public bool AllowsNone;

    internal bool Needs(Toggle last) => !AllowsNone && !Others(last).Exists(static toggle => toggle.IsChecked);

    internal void UncheckAllBut(Toggle one) => Others(one).ForEach(static toggle => toggle.IsChecked = false);

    private List<Toggle> Others(Toggle one) => SceneObject.Host.Scenes.FindAll<Toggle>(withInactive: true)
        .FindAll(toggle => toggle != one && toggle.Group == this);
}

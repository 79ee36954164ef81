namespace Marrowick.Engine;

/// <summary>A group of toggles, hidden ones included, of which at most one is checked.</summary>
public sealed class ToggleSet : Component
{
    /// <summary>Allows the player to uncheck the last one.</summary>
    public bool AllowsNone;

    internal bool Needs(Toggle last) => !AllowsNone && !Others(last).Exists(static toggle => toggle.IsChecked);

    internal void UncheckAllBut(Toggle one) => Others(one).ForEach(static toggle => toggle.IsChecked = false);

    private List<Toggle> Others(Toggle one) => SceneObject.Host.Scenes.FindAll<Toggle>(withInactive: true)
        .FindAll(toggle => toggle != one && toggle.Group == this);
}

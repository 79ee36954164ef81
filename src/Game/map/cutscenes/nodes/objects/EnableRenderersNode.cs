namespace Marrowick.Game;

/// <summary>Shows or hides an object's renderers without deactivating the object.</summary>
public sealed class EnableRenderersNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);

    /// <summary>Includes renderers on inactive objects.</summary>
    public bool includeInactive;
    public SetTo setEnabled;

    /// <summary>Restores the previous state when the cutscene ends.</summary>
    public bool restoreOnExit = true;

    public enum SetTo
    {
        Enabled,
        Disabled,
    }

    public override string WindowTitle =>
        $"Set the renderers of {gameObjectParam} to <color=white>{setEnabled}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeEnableRenderersNode(this);
}

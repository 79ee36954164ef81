namespace Marrowick.Game;

/// <summary>Activates or deactivates an object.</summary>
public sealed class EnableGameObjectNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);
    public SetTo setEnabled;

    /// <summary>Restores the previous state when the cutscene ends.</summary>
    public bool restoreOnExit = true;

    public enum SetTo
    {
        Enabled,
        Disabled,
    }

    public override string WindowTitle => $"Set {gameObjectParam} to <color=white>{setEnabled}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeEnableGameObjectNode(this);
}

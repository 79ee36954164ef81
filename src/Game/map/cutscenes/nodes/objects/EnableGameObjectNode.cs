namespace Marrowick.Game;

/// <summary>Lets a thing appear, or hides it.</summary>
public sealed class EnableGameObjectNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);
    public SetTo setEnabled;

    /// <summary>When the scene ends, it is as it was.</summary>
    public bool restoreOnExit = true;

    public enum SetTo
    {
        Enabled,
        Disabled,
    }

    public override string WindowTitle => $"Set {gameObjectParam} to <color=white>{setEnabled}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeEnableGameObjectNode(this);
}

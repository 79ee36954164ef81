namespace Marrowick.Game;

/// <summary>Attaches an object to another one.</summary>
public sealed class ReparentGameObjectNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);

    /// <summary>Unset to detach the object.</summary>
    public NodeParam parentObjectParam = new(BindingType.GameObject);

    /// <summary>Moves the object to its new parent. Otherwise it keeps its world position.</summary>
    public bool resetPosition;

    /// <summary>Restores the previous parent when the cutscene ends.</summary>
    public bool restoreOnExit;

    public override string WindowTitle => $"Reparent {gameObjectParam} to {parentObjectParam}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeReparentGameObjectNode(this);
}

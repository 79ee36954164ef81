namespace Marrowick.Game;

/// <summary>Hangs a thing on another, so that it goes along.</summary>
public sealed class ReparentGameObjectNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);

    /// <summary>Nothing lets it go.</summary>
    public NodeParam parentObjectParam = new(BindingType.GameObject);

    /// <summary>It goes to where the other is; otherwise it stays where it is in the world.</summary>
    public bool resetPosition;

    /// <summary>When the scene ends, it hangs where it did.</summary>
    public bool restoreOnExit;

    public override string WindowTitle => $"Reparent {gameObjectParam} to {parentObjectParam}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeReparentGameObjectNode(this);
}

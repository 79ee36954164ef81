namespace Marrowick.Game;

/// <summary>Lets all that is to be seen of a thing appear, or hides it. The thing itself goes on.</summary>
public sealed class EnableRenderersNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);

    /// <summary>Also what would not be seen in any case.</summary>
    public bool includeInactive;
    public SetTo setEnabled;

    /// <summary>When the scene ends, all is as it was.</summary>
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

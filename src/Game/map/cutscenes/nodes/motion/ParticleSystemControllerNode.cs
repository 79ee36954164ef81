namespace Marrowick.Game;

/// <summary>Starts or stops particles. When stopping, waits for the last ones to disappear.</summary>
public sealed class ParticleSystemControllerNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);
    public ControlAction controlAction;
    public bool includeChildren;

    public enum ControlAction
    {
        Start,
        Stop,
    }

    public override string WindowTitle => $"<color=white>{controlAction}</color> the particle systems in "
        + $"{gameObjectParam}{(includeChildren ? " and <color=white>all children</color>" : "")}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeParticleSystemControllerNode(this);
}

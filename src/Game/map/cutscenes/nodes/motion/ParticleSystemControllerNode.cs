namespace Marrowick.Game;

/// <summary>Starts or stops what flies off a thing in swarms. What is in the air is waited for.</summary>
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

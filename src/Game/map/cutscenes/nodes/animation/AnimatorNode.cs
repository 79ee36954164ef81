using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a state of an animator, to the end of its first pass.</summary>
public sealed class AnimatorNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);

    /// <summary>In place of what its animator has.</summary>
    public AnimatorData? animatorController;
    public NodeParam animName = new(BindingType.String);

    /// <summary>What its clip may call out. Each has an output.</summary>
    public string[] outputEvents = [];

    public override IReadOnlyList<string> GetOutputPorts =>
        ["done", .. outputEvents.Select(static text => $"Anim Event (string param): {text}")];

    public override string WindowTitle => $"{gameObjectParam} runs <color=white>"
        + $"{(animatorController == null ? "" : animatorController.Name)}</color> / <color=white>{animName}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeAnimatorNode(this);
}

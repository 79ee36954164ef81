using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays an animator state until the end of its first run.</summary>
public sealed class AnimatorNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);

    /// <summary>Replaces the animator's controller.</summary>
    public AnimatorData? animatorController;
    public NodeParam animName = new(BindingType.String);

    /// <summary>Events raised by the clip. Each has an output.</summary>
    public string[] outputEvents = [];

    public override IReadOnlyList<string> GetOutputPorts =>
        ["done", .. outputEvents.Select(static text => $"Anim Event (string param): {text}")];

    public override string WindowTitle => $"{gameObjectParam} runs <color=white>"
        + $"{(animatorController == null ? "" : animatorController.Name)}</color> / <color=white>{animName}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeAnimatorNode(this);
}

namespace Marrowick.Game;

/// <summary>Reads how a character reacts to a tap, depending on the current animation.</summary>
public sealed class GetValueTapAnimationNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);
    public string bindingName = "";

    public override string WindowTitle =>
        $"Get Tap Anim Name for {gameObjectParam} as <color=cyan>{bindingName}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeGetValueTapAnimationNode(this);
}

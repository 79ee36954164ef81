namespace Marrowick.Game;

/// <summary>Asks how somebody answers a tap, by what he is doing.</summary>
public sealed class GetValueTapAnimationNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);
    public string bindingName = "";

    public override string WindowTitle =>
        $"Get Tap Anim Name for {gameObjectParam} as <color=cyan>{bindingName}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeGetValueTapAnimationNode(this);
}

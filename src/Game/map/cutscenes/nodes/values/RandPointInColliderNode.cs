namespace Marrowick.Game;

/// <summary>Draws a place within the outline of something.</summary>
public sealed class RandPointInColliderNode : BaseNode
{
    public NodeParam colliderGameObj = new(BindingType.GameObject);
    public string bindingName = "";

    public override string WindowTitle =>
        $"<color=cyan>{bindingName}</color> = Random point inside {colliderGameObj}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeRandPointInColliderNode(this);
}

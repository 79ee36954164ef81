/*
 * Names an object with colliders and a binding. The runtime node stores a point there, or (0, 0)
 * if it finds no collider.
 */
namespace Marrowick.Game;

/// <summary>Chooses a random point inside a collider.</summary>
public sealed class RandPointInColliderNode : BaseNode
{
    public NodeParam colliderGameObj = new(BindingType.GameObject);
    public string bindingName = "";

    public override string WindowTitle =>
        $"<color=cyan>{bindingName}</color> = Random point inside {colliderGameObj}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeRandPointInColliderNode(this);
}

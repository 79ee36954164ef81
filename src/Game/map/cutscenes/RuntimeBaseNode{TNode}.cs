namespace Marrowick.Game;

/// <summary>Knows the class of its node.</summary>
public abstract class RuntimeBaseNode<TNode>(TNode node) : RuntimeBaseNode(node) where TNode : BaseNode
{
    public TNode Node => (TNode)baseNode;
}

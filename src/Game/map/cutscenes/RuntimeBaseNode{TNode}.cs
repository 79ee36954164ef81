namespace Marrowick.Game;

/// <summary>Runtime node with typed access to its authored node.</summary>
public abstract class RuntimeBaseNode<TNode>(TNode node) : RuntimeBaseNode(node) where TNode : BaseNode
{
    public TNode Node => (TNode)baseNode;
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Defines the children of its entity, wherever their objects are in the scene.</summary>
public sealed class NodeComponentView : AComponentView<NodeComponent>
{
    [Authored] internal SceneObject?[] m_Children = [];

    /// <summary>Whether to add direct child objects without a view, too.</summary>
    [Authored] internal bool m_LinkTransforms;

    public SceneObject?[] Children => m_Children;

    public override void Setup() => Adopt(m_LinkTransforms ? m_Children.Union(SceneObject.Children) : m_Children);
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Names the children of its entity, wherever their objects lie.</summary>
public sealed class NodeComponentView : AComponentView<NodeComponent>
{
    [Authored] internal SceneObject?[] m_Children = [];

    /// <summary>All objects right below are children too, also those without a view.</summary>
    [Authored] internal bool m_LinkTransforms;

    public SceneObject?[] Children => m_Children;

    public override void Setup() => Adopt(m_LinkTransforms ? m_Children.Union(SceneObject.Children) : m_Children);
}

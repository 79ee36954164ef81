using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Creates its children from templates when it is first enabled.</summary>
public partial class OnEnablePrefabInstantiator : AApplyAllBehaviour<OnEnablePrefabInstantiator>
{
    [Authored] internal SceneObject?[] m_ChildrenToInstantiate = [];

    /// <summary>Paths of templates, whose bundles must be open by then.</summary>
    [Authored] internal AssetPath[] m_AssetChildrenToInstantiate = [];

    private SceneObject?[] m_InstantiatedChildren = [];
    private bool m_InstantiatedOnEnable;

    [PerGame]
    public static partial event Action<OnEnablePrefabInstantiator> OnInstantiated;

    public IReadOnlyList<SceneObject?> ChildrenToInstantiate => m_ChildrenToInstantiate;

    /// <summary>One entry per template, then one per path; null where nothing was created.</summary>
    public IReadOnlyList<SceneObject?> InstantiatedChildren => m_InstantiatedChildren;

    /// <summary>Creates the children unless they exist.</summary>
    public override void Apply()
    {
        if (m_InstantiatedChildren.Length > 0)
            return;
        ResizeInstantiatedChildren(m_ChildrenToInstantiate.Length + m_AssetChildrenToInstantiate.Length);
        if (m_InstantiatedChildren.Length == 0)
            return;
        foreach (var (i, template) in m_ChildrenToInstantiate.Index())
            m_InstantiatedChildren[i] = Copy(template);
        foreach (var (i, path) in m_AssetChildrenToInstantiate.Index())
            m_InstantiatedChildren[m_ChildrenToInstantiate.Length + i] = Load(path);
        InvokeUtils.ProtectedInvoke(OnInstantiatedListeners, this);
    }

    public override void Revert()
    {
        foreach (var child in m_InstantiatedChildren)
            GameObjectUtils.SafeDestroy(child);
        m_InstantiatedChildren = [];
    }

    /// <summary>Keeps existing entries.</summary>
    public void ResizeInstantiatedChildren(int numChildren) => Array.Resize(ref m_InstantiatedChildren, numChildren);

    protected override void Enabled()
    {
        if (m_InstantiatedOnEnable)
            return;
        m_InstantiatedOnEnable = true;
        Apply();
    }

    /// <summary>Skips its own template, which would create copies endlessly.</summary>
    private SceneObject? Copy(SceneObject? template) =>
        template == null || template == SceneObject ? null : template.CopyUnder(SceneObject);

    private SceneObject? Load(AssetPath path)
    {
        var child = Copy(DLCController.Instance.AssetLoader.LoadImmediately<SceneObject>(
            path, instantiateIfPrefab: false, failSilently: false));
        if (child != null && !Live.Exists(child.Transform as CanvasTransform))
            child.Transform.LocalPosition = Vector3.Zero;
        return child;
    }
}

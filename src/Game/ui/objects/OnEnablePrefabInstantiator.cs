using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes its children out of templates when it is first enabled.</summary>
public class OnEnablePrefabInstantiator : Component
{
    [Authored] internal SceneObject?[] m_ChildrenToInstantiate = [];

    /// <summary>Templates in bundles that are open by then.</summary>
    [Authored] internal AssetPath[] m_AssetChildrenToInstantiate = [];

    private bool m_InstantiatedOnEnable;

    public static event Action<OnEnablePrefabInstantiator> OnInstantiated
    {
        add => GameState.Of<Listeners>().Instantiated += value;
        remove => GameState.Of<Listeners>().Instantiated -= value;
    }

    public IReadOnlyList<SceneObject?> ChildrenToInstantiate => m_ChildrenToInstantiate;

    /// <summary>One place for each template, then one for each path; empty where nothing came of it.</summary>
    public IReadOnlyList<SceneObject?> InstantiatedChildren { get; private set; } = [];

    /// <summary>Makes the children, unless they are there.</summary>
    public virtual void Apply()
    {
        if (InstantiatedChildren.Count > 0)
            return;
        InstantiatedChildren = [.. m_ChildrenToInstantiate.Select(Copy), .. m_AssetChildrenToInstantiate.Select(Load)];
        if (InstantiatedChildren.Count > 0)
            InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().Instantiated, this);
    }

    public virtual void Revert()
    {
        foreach (var child in InstantiatedChildren)
        {
            if (child != null)
                child.Destroy();
        }
        InstantiatedChildren = [];
    }

    protected override void Enabled()
    {
        if (m_InstantiatedOnEnable)
            return;
        m_InstantiatedOnEnable = true;
        Apply();
    }

    private SceneObject? Copy(SceneObject? template) => template == null ? null : template.CopyUnder(SceneObject);

    private SceneObject? Load(AssetPath path)
    {
        var child = Copy(DLCController.Instance.AssetLoader.LoadImmediately<SceneObject>(
            path, instantiateIfPrefab: false, failSilently: false));
        if (child != null && !Live.Exists(child.Transform as CanvasTransform))
            child.Transform.LocalPosition = Vector3.Zero;
        return child;
    }

    private sealed class Listeners
    {
        public Action<OnEnablePrefabInstantiator>? Instantiated;
    }
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Gives all that is seen of some objects one colour, and later its own again. Each keeps its opacity.</summary>
public sealed class ReplacementShaderView
{
    [Authored] internal Colour m_ReplacementColor = Colour.White;

    /// <summary>What is darker than the colour already is left alone.</summary>
    [Authored] internal bool m_ExcludesDarker = true;

    /// <summary>For materials that have no colour.</summary>
    [Authored] internal Shader? m_Replacement;
    [Authored] internal Transform[] m_AlwaysIncludedRoots = [];
    [Authored] internal Transform[] m_AlwaysExcludedRoots = [];

    private readonly ReplacementColorFactory m_Factory = new();
    private readonly CanvasReplacementColorFactory m_CanvasFactory = new();
    private Transform[] m_CurrentExcludedRoots = [];
    private Scene? m_ApplicableScene;

    public void Initialize()
    {
        (m_Factory.ReplacementColor, m_Factory.ExcludesDarker) = (m_ReplacementColor, m_ExcludesDarker);
        (m_CanvasFactory.ReplacementColor, m_CanvasFactory.ExcludesDarker) = (m_ReplacementColor, m_ExcludesDarker);
        m_Factory.ReplacementShader = m_Replacement;
        m_ApplicableScene = Runtime.Scenes.Active;
    }

    public void SetEnabled(
        bool enabled, Transform[] includedRoots, Transform[]? excludedRoots, bool includingAllRootsInActiveScene)
    {
        if (includingAllRootsInActiveScene)
        {
            foreach (var root in m_ApplicableScene?.Roots ?? [])
            {
                if (root.IsActive)
                    Switch(enabled, root.Transform, excludedRoots);
            }
            return;
        }
        m_CurrentExcludedRoots = excludedRoots ?? m_CurrentExcludedRoots;
        foreach (var root in includedRoots)
            Switch(enabled, root, excludedRoots);
        foreach (var root in m_AlwaysIncludedRoots)
            Switch(enabled, root, excludedRoots);
    }

    /// <summary>What the last request has excluded stays so.</summary>
    public void SetEnabled(bool enabled, Transform root) => Switch(enabled, root, m_CurrentExcludedRoots);

    /// <summary>Once in a frame, after all that could have coloured something else.</summary>
    public void Reapply() => m_Factory.Reapply();

    private void Switch(bool enabled, Transform root, Transform[]? excludedRoots)
    {
        if (root != null
            && !SceneNodeView.IsChildOf(root, excludedRoots)
            && !SceneNodeView.IsChildOf(root, m_AlwaysExcludedRoots))
            SwitchTree(enabled, root.SceneObject, excludedRoots ?? []);
    }

    private void SwitchTree(bool enabled, SceneObject node, Transform[] excludedRoots)
    {
        if (excludedRoots.Contains(node.Transform) || m_AlwaysExcludedRoots.Contains(node.Transform))
            return;
        foreach (var renderer in node.GetComponents<Renderer>())
            m_Factory.SetEnabled(enabled, renderer);
        foreach (var element in node.GetComponents<CanvasElement>())
            m_CanvasFactory.SetEnabled(enabled, element);
        foreach (var child in node.Children)
            SwitchTree(enabled, child, excludedRoots);
    }
}

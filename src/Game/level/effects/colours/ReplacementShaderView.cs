using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Applies one colour to everything below certain objects, keeping their opacity, and can restore their own colours.
/// </summary>
public sealed class ReplacementShaderView
{
    [Authored] internal Colour m_ReplacementColor = Colour.White;

    /// <summary>Skips renderers that are already darker than the colour.</summary>
    [Authored] internal bool m_ExcludesDarker = true;

    /// <summary>Dims coloured renderers with the colour, so that those of seats can still be told apart.</summary>
    [Authored] internal bool m_KeepsHue;

    /// <summary>Used for materials without a colour.</summary>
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
        m_Factory.KeepsHue = m_CanvasFactory.KeepsHue = m_KeepsHue;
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
            if (!enabled && excludedRoots is not { Length: > 0 })
            {
                m_Factory.RevertAll();
                m_CanvasFactory.RevertAll();
            }
            return;
        }
        m_CurrentExcludedRoots = excludedRoots ?? m_CurrentExcludedRoots;
        foreach (var root in includedRoots)
            Switch(enabled, root, excludedRoots);
        foreach (var root in m_AlwaysIncludedRoots)
            Switch(enabled, root, excludedRoots);
    }

    /// <summary>Switches the colours, with the same exclusions as in the last request.</summary>
    public void SetEnabled(bool enabled, Transform root) => Switch(enabled, root, m_CurrentExcludedRoots);

    /// <summary>
    /// Applies the colours again, since animations may have changed them. Call once per frame, after all animations.
    /// </summary>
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

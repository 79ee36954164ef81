/*
 * Gives a skeleton tinted copies of its materials by registering them as overrides, which leaves
 * the shared materials unchanged. Started tints at once and, if the object has a MapStreamingNode,
 * again whenever that node reports loaded data.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tints one figure without affecting others that share its textures.</summary>
public sealed class SkeletonMaterialTinter : Component
{
    private const string kTintShader = "Skeleton/Tint";

    /// <summary>Null for the figure on the same object.</summary>
    [Authored] internal SkeletonAnimation? m_Skeleton;
    [Authored] internal Colour m_TintColor = new(0.5f, 0.5f, 0.5f);

    protected override void Started()
    {
        var node = GetComponent<MapStreamingNode>();
        if (node != null)
            node.OnDataLoaded += _ => Tint();
        // Covers data that is already present; Tint has no effect while the skeleton has none.
        Tint();
    }

    private void Tint()
    {
        if (Shader.Find(kTintShader) is not { } shader)
            return;
        if (m_Skeleton == null)
            m_Skeleton = GetComponent<SkeletonAnimation>();
        if (m_Skeleton == null || m_Skeleton.Data == null)
            return;
        foreach (var material in m_Skeleton.Data.Materials)
        {
            var tinted = material.Copy();
            tinted.Shader = shader;
            tinted.Colour = m_TintColor;
            m_Skeleton.MaterialOverrides[material] = tinted;
        }
    }
}

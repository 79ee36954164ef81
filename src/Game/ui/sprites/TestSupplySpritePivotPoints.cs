using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows any sprites in the places of dishes, to see how their pivots suit these.</summary>
public sealed class TestSupplySpritePivotPoints : Component
{
    [Authored] internal SpriteRenderer[] m_SupplyRenderers = [];

    /// <summary>Those that are missing at the end leave their places empty.</summary>
    [Authored] internal Sprite[] m_SpritesToPreview = [];

    protected override void Enabled()
    {
        foreach (var (i, renderer) in m_SupplyRenderers.Index())
            renderer.Sprite = m_SpritesToPreview.ElementAtOrDefault(i);
    }
}

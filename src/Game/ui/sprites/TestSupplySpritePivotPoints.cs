using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Previews sprites in place of dishes, to check their pivots.</summary>
public sealed class TestSupplySpritePivotPoints : Component
{
    [Authored] internal SpriteRenderer[] m_SupplyRenderers = [];

    /// <summary>If there are too few, the last places stay empty.</summary>
    [Authored] internal Sprite[] m_SpritesToPreview = [];

    protected override void Enabled()
    {
        foreach (var (i, renderer) in m_SupplyRenderers.Index())
            renderer.Sprite = m_SpritesToPreview.ElementAtOrDefault(i);
    }
}

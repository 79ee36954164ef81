using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Figure beside the next level to play in its chapter. Without one it stays at its original position.
/// </summary>
public sealed class ChapterGuide : CanvasComponent
{
    /// <summary>Positions, one per level.</summary>
    [Authored] internal Vector2[] m_Places = [];

    protected override void Enabled() => PooledRect.OnGetCell += Follow;

    protected override void Disabled() => PooledRect.OnGetCell -= Follow;

    private void Follow(PooledRect.RectCell cell)
    {
        var node = cell.ActiveObject!.GetComponent<StoryLevelSelectNode>();
        if (node != null && node.IsNext && cell.Transform.SceneObject.Parent == SceneObject.Parent)
            Transform.AnchoredPosition = m_Places[cell.CellIndex];
    }
}

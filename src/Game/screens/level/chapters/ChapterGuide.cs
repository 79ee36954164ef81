using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stands beside the level of its chapter that is to be played next; without one, where it was put.</summary>
public sealed class ChapterGuide : CanvasComponent
{
    /// <summary>One for each level.</summary>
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

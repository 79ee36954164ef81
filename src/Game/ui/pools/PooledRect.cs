using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Cells in a scroll view that contain an object only while they are visible. Objects come from shared pools; subscribe
/// to <see cref="OnGetCell"/> to fill them.
/// </summary>
public sealed partial class PooledRect : Component
{
    [Authored] internal RectPrefab[] m_RectPrefabs = [];

    /// <summary>Null for the nearest one among the ancestors.</summary>
    [Authored] internal ScrollView? m_ScrollRect;

    private Vector3? m_PreviousViewportPosition;

    /// <summary>Raised when a cell has received an object or must be refreshed.</summary>
    [PerGame]
    public static partial event Action<RectCell> OnGetCell;

    private static Shared All => GameState.Of<Shared>();

    private CanvasTransform? Viewport =>
        m_ScrollRect == null ? null : m_ScrollRect.Viewport != null ? m_ScrollRect.Viewport : m_ScrollRect.Transform;

    public static void RepopulateCells()
    {
        var groups = All.Enabled.SelectMany(static rect => rect.m_RectPrefabs);
        foreach (var cell in groups.SelectMany(static group => group.Cells))
        {
            if (cell.ActiveObject != null)
                InvokeUtils.ProtectedInvoke(OnGetCellListeners, cell);
        }
    }

    public static void OnScrollValueChanged(Vector2 normalizedPosition)
    {
        foreach (var rect in All.Enabled)
            rect.TryRecycleAtScrollPosition(normalizedPosition);
    }

    /// <summary>Releases cells that have left the view and fills those that have entered it.</summary>
    public void TryRecycleAtScrollPosition(Vector2 scrollPosition)
    {
        if (Viewport == null)
            return;
        var seen = TransformUtils.GetWorldAARect(Viewport);
        foreach (var group in m_RectPrefabs)
            group.Recycle(seen);
    }

    protected override void Enabled()
    {
        if (m_ScrollRect == null)
            m_ScrollRect = SceneObject.FindAbove<ScrollView>();
        if (m_ScrollRect == null || m_ScrollRect.Content == null)
            return;
        foreach (var group in m_RectPrefabs)
            group.TryInitCells(All.Enabled.Count, m_ScrollRect.Content.SceneObject);
        All.Enabled.Add(this);
        m_ScrollRect.Moved.Add(TryRecycleAtScrollPosition);
    }

    protected override void Frame()
    {
        if (Viewport == null)
            return;
        if (m_PreviousViewportPosition != Viewport.Position)
        {
            m_PreviousViewportPosition = Viewport.Position;
            TryRecycleAtScrollPosition(m_ScrollRect!.Position);
        }
        if (All.Enabled is [var first, ..] && first == this)
            All.Pools.Update();
    }

    protected override void Disabled()
    {
        All.Enabled.Remove(this);
        if (m_ScrollRect != null)
            m_ScrollRect.Moved.Remove(TryRecycleAtScrollPosition);
    }

    protected override void Destroyed()
    {
        foreach (var group in m_RectPrefabs)
            group.DestroyObjects();
        // Others may still use the same pools.
        if (All.Enabled.Count == 0)
            All.Pools.TearDown(includesDontDestroyOnLoad: false);
    }

    private sealed class Shared
    {
        public readonly GameObjectPoolController Pools = new();
        public readonly List<PooledRect> Enabled = [];
    }
}

/*
 * Tracks which cells of one template are in view and lends them pooled objects. TryInitCells must
 * run first, since Recycle has no cells to visit before that. Recycle then compares each cell with
 * the visible rectangle, and either fills it through Fill or returns its object to the pool.
 * GetPool looks the pool up by template, so groups with the same template share one.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class PooledRect
{
    /// <param name="PooledRectIndex">Number of pooled rects that were enabled earlier.</param>
    /// <param name="CellIndex">Index among the cells with the same template.</param>
    public sealed record RectCell(CanvasTransform Transform, int PooledRectIndex, int CellIndex)
    {
        public SceneObject? ActiveObject { get; internal set; }

        public override string ToString() =>
            $"RectCell({Transform.SceneObject.Name}, {(ActiveObject == null ? "" : ActiveObject.Name + ", ")}"
            + $"{PooledRectIndex}, {CellIndex})";
    }

    /// <summary>Cells that use the same template.</summary>
    public sealed class RectPrefab
    {
        /// <summary>The pool keeps enough objects for this number of full views.</summary>
        private const int MaxPooledRects = 4;

        [Authored] internal SceneObject? m_Prefab;
        [Authored] internal CanvasTransform[] m_Transforms = [];

        /// <summary>Number of spare copies, which are created one per frame.</summary>
        [Authored] internal int m_MinClonesLater;

        private SceneObject? m_InstantiateWithParent;

        public IReadOnlyList<RectCell> Cells { get; private set; } = [];

        internal void TryInitCells(int pooledRectIndex, SceneObject parent)
        {
            // Existing cells are kept when the rect is enabled again, because they hold the
            // references to objects still on loan; their PooledRectIndex stays the first one too.
            if (m_Prefab == null || Cells.Count > 0)
                return;
            Cells = [.. m_Transforms.Select((place, i) => new RectCell(place, pooledRectIndex, i))];
            m_InstantiateWithParent = parent;
        }

        internal void Recycle(Rect seen)
        {
            foreach (var cell in Cells)
            {
                // Both sizes must exceed 0, so a cell that only touches the edge is unseen: a view
                // over x 0 to 100 and a cell over 100 to 150 intersect with width 0.
                var isSeen = RectUtils.Intersect(seen, TransformUtils.GetWorldAARect(cell.Transform))
                    is { Width: > 0, Height: > 0 };
                if (isSeen && cell.ActiveObject == null)
                {
                    Fill(cell);
                }
                else if (!isSeen && cell.ActiveObject != null)
                {
                    GetPool().Put(cell.ActiveObject);
                    cell.ActiveObject = null;
                }
            }
        }

        /// <summary>Objects are siblings of their cells, not children.</summary>
        internal void DestroyObjects()
        {
            foreach (var cell in Cells.Where(static cell => cell.ActiveObject != null))
                cell.ActiveObject!.Destroy();
        }

        private void Fill(RectCell cell)
        {
            cell.ActiveObject = GetPool().Get(cell.Transform.Position);
            // The cell stays empty after a failure, so the next Recycle that sees it tries again.
            if (cell.ActiveObject == null)
            {
                DebugUtils.LogError($"Failed to get {cell}");
                return;
            }
            cell.ActiveObject.SiblingIndex = cell.Transform.SceneObject.SiblingIndex;
            InvokeUtils.ProtectedInvoke(OnGetCellListeners, cell);
        }

        /// <summary>
        /// Needs a template, which holds for callers that loop over Cells, as these exist only once
        /// m_Prefab is set.
        /// </summary>
        private PrefabPool GetPool()
        {
            if (All.Pools.Pools.TryGetValue(m_Prefab!, out var pool))
                return pool;
            // Only the group that creates the pool determines its limits and parent. With 10 cells
            // and m_MinClonesLater = 15, the maximum is 4 * 10 = 40 and the spare copies are cut
            // to 10.
            pool = All.Pools.SetCapacity(
                m_Prefab!, 0, MaxPooledRects * Cells.Count, m_Prefab!, Math.Min(m_MinClonesLater, Cells.Count),
                putOffscreen: true);
            pool.InstantiateWithParent = m_InstantiateWithParent;
            return pool;
        }
    }
}

using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// List whose cells are copies of one template. The screen defines all cell positions; objects exist only for visible
/// ones.
/// </summary>
public sealed class PooledScrollRect : ScrollView
{
    /// <summary>Visible cells by index.</summary>
    private readonly Dictionary<int, SceneObject> m_ActiveCells = [];

    /// <summary>Coordinates of the content.</summary>
    private readonly List<Rect> m_CellRects = [];

    /// <summary>Pooled cells stay active, but are moved off-screen.</summary>
    private readonly PrefabPool m_PrefabPool = new(putOffscreen: true);

    private Action<int, SceneObject>? m_OnGetCellFromPool;
    private Action<int, SceneObject>? m_OnPutCellBackIntoPool;
    private CanvasTransform? m_CellRectTransform;
    private bool m_RefreshOnSetupDoneWasCalled;

    public SceneObject? Prefab => m_PrefabPool.Prefab;

    public IReadOnlyDictionary<int, SceneObject> ActiveCells => m_ActiveCells;

    public bool IsSetup { get; private set; }

    /// <summary>
    /// Resets the list. Call <see cref="AddCellPlaceholder"/> for each cell next, then <see
    /// cref="RefreshOnSetupDone"/>.
    /// </summary>
    /// <param name="pooledCellsRoot">Parent of all cells.</param>
    /// <param name="maxCapacity">Maximum number of unused cells to keep.</param>
    /// <param name="onGetCellFromPool">Fills the cell for an index.</param>
    public void Setup(
        SceneObject? prefab,
        SceneObject pooledCellsRoot,
        int maxCapacity,
        Action<int, SceneObject>? onGetCellFromPool,
        Action<int, SceneObject>? onPutCellBackIntoPool = null)
    {
        ClearContents();
        m_PrefabPool.TearDown();
        m_PrefabPool.Prefab = prefab;
        m_PrefabPool.Pool.SetCapacity(0, maxCapacity);
        m_PrefabPool.InstantiateWithParent = pooledCellsRoot;
        m_OnGetCellFromPool = onGetCellFromPool;
        m_OnPutCellBackIntoPool = onPutCellBackIntoPool;
        m_CellRectTransform = null;
        m_RefreshOnSetupDoneWasCalled = false;
        IsSetup = true;
        if (prefab == null)
            return;
        MeasureCell();
        if (m_CellRectTransform == null)
            DebugUtils.LogError("Pooled Scroll Cell must have a rect transform");
    }

    /// <param name="worldSpacePosition">Position of the cell's pivot.</param>
    public void AddCellPlaceholder(Vector3 worldSpacePosition)
    {
        if (Content == null || m_CellRectTransform == null)
            return;
        var place = Content.FromWorld(worldSpacePosition).AsVector2();
        m_CellRects.Add(RectUtils.Translate(m_CellRectTransform.Rect, place));
    }

    /// <summary>Adds a cell that was authored with the screen to the pool.</summary>
    public void SeedCache(SceneObject cell) => m_PrefabPool.Put(cell);

    public void ClearContents()
    {
        foreach (var (key, cell) in m_ActiveCells)
            PutBack(key, cell);
        m_ActiveCells.Clear();
        m_CellRects.Clear();
    }

    /// <summary>Call after the last placeholder. Scrolls to the start.</summary>
    public void RefreshOnSetupDone()
    {
        m_RefreshOnSetupDoneWasCalled = true;
        OnValueChangedListener(Position with { Y = 1 });
    }

    public float GetCellHeight() => m_CellRectTransform == null ? 0 : m_CellRectTransform.Size.Y;

    protected override void Enabled() => Moved.Add(OnValueChangedListener);

    protected override void Disabled() => Moved.Remove(OnValueChangedListener);

    private void OnValueChangedListener(Vector2 position)
    {
        if (!IsSetup || Content == null || !IsReady())
            return;
        if (m_CellRectTransform == null)
            MeasureCell();
        if (m_CellRectTransform == null)
            return;
        var seen = FindWindow(Content, position);
        for (var key = 0; key < m_CellRects.Count; key++)
            Recycle(key, seen);
    }

    private bool IsReady()
    {
        var fault = !m_RefreshOnSetupDoneWasCalled ? "RefreshOnSetupDone() should be called"
            : Prefab == null ? "Prefab must be specified for PooledScrollRect"
            : m_OnGetCellFromPool is null ? "PopulateNewCell action must be specified forPooledScrollRect"
            : null;
        if (fault is not null)
            DebugUtils.LogError(fault);
        return fault is null;
    }

    /// <summary>Returns the part of the content visible at a scroll position, in the content's coordinates.</summary>
    private Rect FindWindow(CanvasTransform content, Vector2 position)
    {
        var (all, view) = (content.Rect, (Viewport != null ? Viewport : Transform).Size);
        var hidden = all.Size - view;
        return new Rect(
            all.X + (MovesHorizontally ? position.X * hidden.X : 0),
            all.Max.Y - view.Y - (MovesVertically ? (1 - position.Y) * hidden.Y : 0),
            view.X,
            view.Y);
    }

    private void Recycle(int key, Rect seen)
    {
        var place = m_CellRects[key];
        var isSeen = RectUtils.Intersect(seen, place) is { Width: > 0, Height: > 0 };
        if (m_ActiveCells.TryGetValue(key, out var cell) == isSeen)
            return;
        if (!isSeen)
        {
            m_ActiveCells.Remove(key);
            PutBack(key, cell!);
            return;
        }
        var pivot = place.Min + place.Size * m_CellRectTransform!.Pivot;
        cell = m_PrefabPool.Get(Content!.ToWorld(new Vector3(pivot, 0)));
        if (cell == null)
            return;
        m_ActiveCells[key] = cell;
        m_OnGetCellFromPool!(key, cell);
    }

    private void PutBack(int key, SceneObject cell)
    {
        m_PrefabPool.Put(cell);
        m_OnPutCellBackIntoPool?.Invoke(key, cell);
    }

    private void MeasureCell()
    {
        var sample = m_PrefabPool.Get(Vector3.Zero);
        if (sample == null)
            return;
        m_CellRectTransform = sample.Transform as CanvasTransform;
        m_PrefabPool.Put(sample);
    }
}

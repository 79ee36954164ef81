using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps the canvases of the active scene in front of all others, in their own order.</summary>
public sealed class CanvasSorter
{
    /// <summary>Highest sort order in the scenes below the active one.</summary>
    private readonly Dictionary<string, int> m_CurrentHighestSortOrders = [];

    /// <summary>Canvases are raised only once and keep that order, even when their scene returns to the top.</summary>
    private readonly Dictionary<Canvas, int> m_CachedCanvasSortOrders = [];

    public void SortCanvases()
    {
        if (Runtime.Scenes.Active is not { } active)
            return;
        foreach (var scene in Runtime.Scenes.All)
        {
            // Another instance of the active scene counts as the same scene.
            if (scene.BuildNumber != active.BuildNumber || scene.Path != active.Path)
                FindHighestOrders(scene);
        }
        foreach (var canvas in active.FindAll<Canvas>(withInactive: true))
        {
            if (canvas.Root.Mode != CanvasMode.World)
                Lift(canvas);
        }
        OnCanvasesSortedEvent.Post();
    }

    public void OnSceneLoadOpFinished() => SortCanvases();

    public void OnSceneUnloadOpStarted(Scene scene)
    {
        foreach (var canvas in scene.FindAll<Canvas>(withInactive: true))
            m_CachedCanvasSortOrders.Remove(canvas);
    }

    public void OnSceneUnloadOpFinished()
    {
        m_CurrentHighestSortOrders.Clear();
        // Replaced scenes do not report that they are unloaded.
        foreach (var canvas in m_CachedCanvasSortOrders.Keys.Where(static canvas => canvas == null).ToArray())
            m_CachedCanvasSortOrders.Remove(canvas);
        SortCanvases();
    }

    private void FindHighestOrders(Scene scene)
    {
        foreach (var canvas in scene.FindAll<Canvas>(withInactive: true))
            Count(canvas.SortingLayer.Name, canvas.SortingOrder);
        foreach (var link in scene.FindAll<CanvasSortOrderRef>(withInactive: true))
            Count(link.CurrentSortLayerName, link.CurrentSortOrder);
    }

    private void Count(string layer, int order) =>
        m_CurrentHighestSortOrders[layer] = Math.Max(order, m_CurrentHighestSortOrders.GetValueOrDefault(layer));

    private void Lift(Canvas canvas)
    {
        if (!m_CachedCanvasSortOrders.TryGetValue(canvas, out var order))
        {
            order = m_CurrentHighestSortOrders.GetValueOrDefault(canvas.SortingLayer.Name) + 1 + canvas.SortingOrder;
            m_CachedCanvasSortOrders[canvas] = order;
        }
        canvas.SortingOrder = order;
    }
}

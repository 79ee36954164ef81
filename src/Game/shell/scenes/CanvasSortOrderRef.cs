/*
 * Copies the sorting layer and order of a canvas, plus an offset, to the renderers of an object
 * and, if wanted, of its direct children. The values are copied, not bound, so ForceSortUpdate has
 * to run again after each change. The property setters, Created and the event for sorted canvases
 * see to that. Objects that an instantiator creates later receive a link of their own through a
 * static handler.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps the sorting order of its object relative to a canvas.</summary>
public sealed class CanvasSortOrderRef : Component
{
    [Authored] internal Canvas? m_CanvasRef;
    [Authored] internal int m_SortOrderOffset;

    /// <summary>Whether direct children get the order, too.</summary>
    [Authored] internal bool m_IncludeChildren;

    /// <summary>Uses the nearest parent canvas when none is set.</summary>
    [Authored] internal bool m_FindParentCanvas;

    public Canvas? CanvasRef
    {
        get => m_CanvasRef;
        set
        {
            m_CanvasRef = value;
            ForceSortUpdate();
        }
    }

    public int SortOrderOffset
    {
        get => m_SortOrderOffset;
        set
        {
            m_SortOrderOffset = value;
            ForceSortUpdate();
        }
    }

    public string CurrentSortLayerName => m_CanvasRef == null ? "" : m_CanvasRef.SortingLayer.Name;

    /// <summary>
    /// A canvas at order 10 with an offset of 5 gives 15. Without a canvas the result is 0 and the
    /// offset is ignored.
    /// </summary>
    public int CurrentSortOrder => m_CanvasRef == null ? 0 : m_CanvasRef.SortingOrder + m_SortOrderOffset;

    /// <summary>Links an object that was created at runtime.</summary>
    public static void SetToGameObjectForCanvas(
        SceneObject? refGameObject, Canvas? canvas, int sortOrderOffset, bool includeChildren)
    {
        if (refGameObject == null || canvas == null)
            return;
        // Reuses an existing link, so that repeated calls change its settings instead of adding a
        // second component that would compete for the same renderers.
        var link = refGameObject.GetComponent<CanvasSortOrderRef>() is var found && found != null
            ? found
            : refGameObject.AddComponent<CanvasSortOrderRef>();
        (link.m_CanvasRef, link.m_SortOrderOffset, link.m_IncludeChildren) = (canvas, sortOrderOffset, includeChildren);
        // The fields were written directly, bypassing the property setters, so the renderers are
        // sorted once here with all three values in place.
        link.ForceSortUpdate();
    }

    /// <summary>
    /// Without a canvas it leaves the renderers as they are.
    /// </summary>
    public void ForceSortUpdate()
    {
        if (m_CanvasRef == null)
            return;
        Sort(SceneObject);
        if (!m_IncludeChildren)
            return;
        foreach (var child in SceneObject.Children)
            Sort(child);
    }

    protected override void Created()
    {
        GameEventManager.AddObserver<OnCanvasesSortedEvent>(OnCanvasesSorted);
        if (m_FindParentCanvas && m_CanvasRef == null)
            m_CanvasRef = SceneObject.FindAbove<Canvas>();
        ForceSortUpdate();
        // Avoids a second subscription, because one serves all links.
        OnEnablePrefabInstantiator.OnInstantiated -= OnPrefabInstantiated;
        OnEnablePrefabInstantiator.OnInstantiated += OnPrefabInstantiated;
    }

    /// <summary>
    /// The static handler stays subscribed, because other links share it.
    /// </summary>
    protected override void Destroyed() => GameEventManager.RemoveObserver<OnCanvasesSortedEvent>(OnCanvasesSorted);

    /// <summary>Applies the sorting of a linked object to objects that it creates later.</summary>
    private static void OnPrefabInstantiated(OnEnablePrefabInstantiator instantiator)
    {
        var link = instantiator.GetComponent<CanvasSortOrderRef>();
        if (link == null)
            return;
        // Each created object is linked to the same canvas and offset, but its own children are
        // left out. If the link has no canvas, the call does nothing.
        foreach (var child in instantiator.InstantiatedChildren)
            SetToGameObjectForCanvas(child, link.m_CanvasRef, link.m_SortOrderOffset, includeChildren: false);
    }

    private void OnCanvasesSorted(GameEvent eventRef) => ForceSortUpdate();

    private void Sort(SceneObject target)
    {
        foreach (var renderer in target.GetComponents<Renderer>())
            (renderer.SortingLayer, renderer.SortingOrder) = (m_CanvasRef!.SortingLayer, CurrentSortOrder);
    }
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps what its object draws a little before or behind a canvas, wherever that goes.</summary>
public sealed class CanvasSortOrderRef : Component
{
    [Authored] internal Canvas? m_CanvasRef;
    [Authored] internal int m_SortOrderOffset;

    /// <summary>Those right below the object too.</summary>
    [Authored] internal bool m_IncludeChildren;

    /// <summary>Takes the nearest canvas upwards when none is given.</summary>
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

    public int CurrentSortOrder => m_CanvasRef == null ? 0 : m_CanvasRef.SortingOrder + m_SortOrderOffset;

    /// <summary>Links an object that was made while the game runs.</summary>
    public static void SetToGameObjectForCanvas(
        SceneObject? refGameObject, Canvas? canvas, int sortOrderOffset, bool includeChildren)
    {
        if (refGameObject == null || canvas == null)
            return;
        var link = refGameObject.GetComponent<CanvasSortOrderRef>() is var found && found != null
            ? found
            : refGameObject.AddComponent<CanvasSortOrderRef>();
        (link.m_CanvasRef, link.m_SortOrderOffset, link.m_IncludeChildren) = (canvas, sortOrderOffset, includeChildren);
        link.ForceSortUpdate();
    }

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
        // Once for all links.
        OnEnablePrefabInstantiator.OnInstantiated -= OnPrefabInstantiated;
        OnEnablePrefabInstantiator.OnInstantiated += OnPrefabInstantiated;
    }

    protected override void Destroyed() => GameEventManager.RemoveObserver<OnCanvasesSortedEvent>(OnCanvasesSorted);

    /// <summary>What a linked object makes later is sorted like itself.</summary>
    private static void OnPrefabInstantiated(OnEnablePrefabInstantiator instantiator)
    {
        var link = instantiator.GetComponent<CanvasSortOrderRef>();
        if (link == null)
            return;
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

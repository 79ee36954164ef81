using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lifts the canvases of the scene on top above all others. The engine draws later scenes in front so far.</summary>
public sealed class CanvasSorter
{
    public void SortCanvases() => OnCanvasesSortedEvent.Post();

    public void OnSceneLoadOpFinished() => SortCanvases();

    public void OnSceneUnloadOpStarted(Scene sceneBeingUnloaded) { }

    public void OnSceneUnloadOpFinished() => SortCanvases();
}

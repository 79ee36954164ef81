using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Leads to parts of the town that are not there yet, as buttons of the game do.</summary>
public sealed class GalleryGuide : Component
{
    private const float Nearest = 3.75f;

    [Authored] internal string m_FarObject = "";
    [Authored] internal string m_PageObject = "";

    private readonly List<MapChunk.LoadLock> m_Page = [];

    /// <summary>To something that only comes with its part of the town.</summary>
    public void GoFar() => MapCameraManager.Instance.ForceLoadChunksAsCameraOperation(FindChunks(m_FarObject), locks =>
    {
        var goal = MapSceneManager.FindNamedMapObject(m_FarObject);
        if (locks is not null && goal != null)
        {
            MapCameraManager.Instance.CameraPanZoomTo(
                goal.Transform.Position, Nearest, onComplete: _ => MapStreamingUtils.ReleaseAllLoadLocks(locks));
        }
    });

    /// <summary>Another page of the town is there for as long as somebody holds it.</summary>
    public void TurnPage()
    {
        if (m_Page.Count == 0)
            m_Page.AddRange(MapStreamingUtils.GetLoadLocksForAllChunks(FindChunks(m_PageObject)));
        else
            MapStreamingUtils.ReleaseAllLoadLocks(m_Page);
    }

    protected override void Created() => GallerySound.OpenBundles();

    private static List<MapChunk> FindChunks(string mapObject) =>
        MapStreamingManager.Instance!.GetChunksWithNamedMapObject(mapObject);
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Opens parts of the town that are not loaded yet, as buttons in the game do, and shows the people who live there.
/// </summary>
public sealed class GalleryGuide : Component
{
    private const float Nearest = 3.75f;

    [Authored] internal string m_FarObject = "";
    [Authored] internal string m_PageObject = "";

    [Authored] internal EditorCharacterPreviewPrefabs m_People;

    /// <summary>Parent of the person shown.</summary>
    [Authored] internal SceneObject m_Stage;

    private readonly List<MapChunk.LoadLock> m_Page = [];

    /// <summary>Anchor of the person shown, who is destroyed with it.</summary>
    private SceneObject? m_Place;
    private int m_Shown;

    /// <summary>Moves to an object that is only loaded with its part of the town.</summary>
    public void GoFar() => MapCameraManager.Instance.ForceLoadChunksAsCameraOperation(FindChunks(m_FarObject), locks =>
    {
        var goal = MapSceneManager.FindNamedMapObject(m_FarObject);
        if (locks is not null && goal != null)
        {
            MapCameraManager.Instance.CameraPanZoomTo(
                goal.Transform.Position, Nearest, onComplete: _ => MapStreamingUtils.ReleaseAllLoadLocks(locks));
        }
    });

    /// <summary>Loads another part of the town until it is called again.</summary>
    public void TurnPage()
    {
        if (m_Page.Count == 0)
            m_Page.AddRange(MapStreamingUtils.GetLoadLocksForAllChunks(FindChunks(m_PageObject)));
        else
            MapStreamingUtils.ReleaseAllLoadLocks(m_Page);
    }

    /// <summary>Shows each person in each outfit, one after the other.</summary>
    public void ShowNextPerson()
    {
        if (m_Place != null)
            m_Place.Destroy();
        EditorCharacterPreviewPrefabs.SkinInfo[] looks = [.. m_People.characters.SelectMany(static person => person.skins)];
        m_Place = SceneObject.Create("Place", m_Stage);
        var shown = looks[m_Shown++ % looks.Length].prefab!.CopyUnder(m_Stage);
        shown.AddComponent<MapSceneObjectPreview>().anchorObject = new WeakReference<SceneObject>(m_Place);
    }

    protected override void Created() => GallerySound.OpenBundles();

    private static List<MapChunk> FindChunks(string mapObject) =>
        MapStreamingManager.Instance!.GetChunksWithNamedMapObject(mapObject);
}

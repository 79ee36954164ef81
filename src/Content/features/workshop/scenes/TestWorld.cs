using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Stage of 1600 by 1000 pixels for test scenes, far away from the town.</summary>
internal sealed class TestWorld
{
    private static readonly Vector3 s_Place = new(0, 2000, 0);

    private readonly Camera m_Camera;

    public TestWorld()
    {
        Stage = SceneObject.Draft("Stage");
        Stage.Transform.LocalPosition = s_Place;
        var camera = GalleryThings.MakeCamera(Palette.Sky);
        // Untagged, because TestStage makes it the main camera.
        camera.Tag = "";
        camera.SetParent(Stage, keepWorld: false);
        m_Camera = camera.GetComponent<Camera>()!;
        m_Camera.HalfHeight = 500 / Artwork.PixelsPerUnit;
        Stage.AddComponent<TestStage>().m_Camera = m_Camera;
    }

    public SceneObject Stage { get; }

    /// <summary>Zooms in on wide screens, for a stage with free space above and below.</summary>
    public void ComeNearerOnWideScreens()
    {
        var view = Stage.AddComponent<CameraAdjuster>();
        (view.cameraToAdjust, view.superWidescreenCameraPosition) = (m_Camera, s_Place);
        view.superWidescreenCameraOrthographicSize = m_Camera.HalfHeight * 0.8f;
    }

    public SceneObject Node(string name, float x = 800, float y = 500) => GalleryThings.Place(name, x, y, Stage);
}

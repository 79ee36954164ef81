/*
 * Drafts the objects of the town map and stores them in the map's bundle as a scene. Add creates
 * the roots, and MakeCamera completes two of them together, because the camera's input needs the
 * limits component that sits on a separate object. An object must be put in the roots list, or
 * below one of its members, to reach AddScene.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The town: the player's home between two shifts.</summary>
internal sealed class MapScene(ContentWriter content, Artwork kit)
{
    /// <summary>Half of the height that is seen at first: 1000 pixels of the drawings.</summary>
    private const float FirstZoom = 8;

    public void Add()
    {
        var bundle = content.Bundle(ScenePaths.kMap.bundle!);
        var limits = SceneObject.Draft("Limits");
        var camera = MakeCamera(limits);
        var managers = SceneObject.Draft("Managers");
        managers.AddComponent<MapStreamingManager>();
        managers.AddComponent<MapContentQueue>();
        var diner = SceneObject.Draft("Diner");
        diner.AddComponent<SpriteRenderer>().Sprite = kit.SpriteOf("dish-coffee");
        diner.AddComponent<BoxCollider>().Size = new Vector2(4);
        var button = diner.AddComponent<MapVenueButton>();
        (button.venueId, button.punchRoot) = (1, diner);
        // The limits are listed beside the camera because MakeCamera only adds components to them
        // and gives them no parent.
        List<SceneObject> roots = [camera, limits, managers, diner];
        roots.Add(MapHudScreen.Make(kit));

        roots.Add(MapPlayButton.Make(kit));

        bundle.AddScene(ScenePaths.kMap.name!, [.. roots]);
    }

    /// <summary>
    /// Returns the camera and, as a side effect, fills the given area with the limits, bounds and
    /// box that the camera's components refer to.
    /// </summary>
    private static SceneObject MakeCamera(SceneObject area)
    {
        var made = SceneObject.Draft("MainCamera");
        made.Tag = "MainCamera";
        made.Transform.LocalPosition = new Vector3(0, 0, -10);
        var camera = made.AddComponent<Camera>();
        (camera.HalfHeight, camera.Background, camera.SortingAxis) = (FirstZoom, Colour.Parse("#8FCB5A"), Vector3.UnitY);
        var limits = area.AddComponent<MapPanZoomLimits>();
        limits.expandBoundsForZoomLevel = false;
        var bounds = area.AddComponent<MapViewBounds>();
        (bounds.m_Camera, bounds.m_Box, bounds.m_TownSize) = (camera, area.AddComponent<BoxCollider>(), new Vector2(56, 28));
        made.AddComponent<MapInput>().defaultPanZoomLimit = limits;
        made.AddComponent<CameraPositionRestorer>();
        return made;
    }
}

/*
 * Works out where the camera must stand, and at what size, to show a group of selectors in a
 * chosen part of the screen, then sends it there. A group id is resolved to a name, LoadAndMove
 * loads the chunks, and the nested Move measures the selectors and starts the pan. The measuring
 * methods can also be called alone, but they see only the selectors registered at that moment. A
 * rectangle of negative width means that nothing could be measured.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Camera moves that show places which can be built up.</remarks>
public sealed partial class MapCameraManager
{
    /// <summary>
    /// Half height returned on failure, and also on success when the selectors have no bounds to
    /// fit.
    /// </summary>
    private const float DefaultSize = 8;

    /// <summary>Upper half of the screen, below the counters.</summary>
    private static readonly Rect s_GroupOnScreen = new(0, 0.45f, 1, 0.5f);

    /// <summary>Middle of the place that the camera was last sent to.</summary>
    private Vector2? m_ShownPlace;

    /// <summary>
    /// Whether the last shown place is in the lower half of the screen, since the camera cannot go beyond the town's edge.
    /// </summary>
    internal bool IsShownPlaceLow
    {
        // True for a place below the camera's centre but above the bottom edge. With the camera at
        // height 20 and half height 8, a place at 15 gives −5 and counts, while one at 11 gives −9
        // and does not.
        get
        {
            var camera = Runtime.Drawing.MainCamera;
            if (camera == null || m_ShownPlace is not { } place)
                return false;
            var height = place.Y - camera.Transform.Position.Y;
            return height < 0 && height > -camera.HalfHeight;
        }
    }

    /// <summary>
    /// Returns the bounds of all selectors that count for zooming. Empty when there is nothing to measure.
    /// </summary>
    public static Rect CalcWorldBoundsForGroupSelectorList(IEnumerable<GroupSelector> groupSelectors)
    {
        var counted = groupSelectors.Where(static selector => !selector.ignoreForZoomCalculation).ToList();
        var bounds = new List<Rect>();
        foreach (var selector in counted)
        {
            if (selector.GetWorldBounds(out var own))
                bounds.Add(own);
        }
        // The negative width marks the result as empty, which callers test with Width < 0. A
        // selector of zero size is thereby still a valid place.
        if (bounds.Count == 0)
            return new Rect(0, 0, -1, -1);
        var input = MapSceneManager.Instance.mapInput;
        // One counted selector with this flag switches the whole group to showing a single
        // selector, the one whose middle is nearest to the camera now. The result therefore
        // depends on where the camera stands.
        if (input != null && counted.Exists(static selector => selector.zoomToClosestSingleSelector))
        {
            var camera = input.Transform.Position.AsVector2();
            return bounds.MinBy(own => Vector2.Distance(own.Min + own.Size / 2, camera));
        }
        return bounds.Aggregate(RectUtils.Encapsulate);
    }

    /// <summary>
    /// An unknown id still calls both callbacks, so a caller waiting for either can go on.
    /// </summary>
    public void CameraPanZoomTo(int mapGroupId, Action? onHalfway, Action<bool>? onComplete)
    {
        if (MapManager.GetMapItemGroupFromId(mapGroupId) is { } group)
            CameraPanZoomTo(group.name, onHalfway, onComplete);
        else
            Fail(onHalfway, onComplete);
    }

    public void CameraPanZoomTo(
        string mapGroupName, Action? onHalfway, Action<bool>? onComplete, bool overrideMinScaleBounds = false,
        bool overrideMaxScaleBounds = false) =>
        CameraPanZoomTo(
            mapGroupName, s_GroupOnScreen, onHalfway, onComplete, overrideMinScaleBounds, overrideMaxScaleBounds);

    /// <summary>Loads the place's chunk, keeps it and moves the camera there.</summary>
    /// <param name="screenRect">Part of the screen in which to show the place, from 0 to 1.</param>
    /// <param name="overrideMinScaleBounds">Ignores the minimum zoom limit.</param>
    /// <param name="overrideMaxScaleBounds">Ignores the maximum zoom limit.</param>
    public void CameraPanZoomTo(
        string mapGroupName, Rect screenRect, Action? onHalfway, Action<bool>? onComplete, bool overrideMinScaleBounds,
        bool overrideMaxScaleBounds)
    {
        var town = MapStreamingManager.Instance;
        LoadAndMove(
            town == null ? [] : town.GetChunksWithGroupSelector(mapGroupName), Move, onHalfway, onComplete);

        // Runs after the load, because selectors in a chunk that was not loaded could not be
        // measured before.
        void Move(Action<bool> done)
        {
            if (GetCameraPositionAndSizeForMapGroup(
                mapGroupName, screenRect, out var position, out var size, overrideMinScaleBounds,
                overrideMaxScaleBounds))
            {
                var bounds = CalcWorldBoundsForGroupSelectorList(
                    MapSceneManager.Instance.GetGroupSelectors(mapGroupName) ?? []);
                // Stored before the pan starts, so IsShownPlaceLow already refers to the new place
                // during the move. It compares with the camera's current position, so its answer
                // can change until the camera arrives.
                m_ShownPlace = bounds.Width < 0 ? null : bounds.Min + bounds.Size / 2;
                CameraPanZoomTo(position, size, onHalfway: onHalfway, onComplete: done);
            }
            else
            {
                Fail(onHalfway, done);
            }
        }
    }

    public bool GetCameraPositionAndSizeForMapGroup(
        string mapGroupName, Rect screenRect, out Vector3 cameraPosition, out float cameraSize,
        bool overrideMinScaleBound, bool overrideMaxScaleBound, Camera? specificCamera = null)
    {
        // A missing list is caught here, though the next method also checks for null, so that the
        // log can name the group.
        if (MapSceneManager.Instance.GetGroupSelectors(mapGroupName) is { } selectors)
        {
            return GetCameraPositionAndSizeForGroupSelectors(
                selectors, screenRect, out cameraPosition, out cameraSize, overrideMinScaleBound,
                overrideMaxScaleBound, specificCamera);
        }
        DebugUtils.LogError("the argument List<GroupSelector> is null, for group: " + mapGroupName, maxRepetitions: 1);
        (cameraPosition, cameraSize) = (Vector3.Zero, DefaultSize);
        return false;
    }

    /// <summary>Calculates the camera position that shows the places within a part of the screen.</summary>
    public bool GetCameraPositionAndSizeForGroupSelectors(
        IReadOnlyList<GroupSelector>? groupSelectors, Rect screenRect, out Vector3 cameraPosition,
        out float cameraSize, bool overrideMinScaleBound, bool overrideMaxScaleBound, Camera? specificCamera)
    {
        (cameraPosition, cameraSize) = (Vector3.Zero, DefaultSize);
        var input = MapSceneManager.Instance.mapInput;
        // Past these checks the list is known to have a first element and the input to exist,
        // which the code below relies on.
        var problem = groupSelectors switch
        {
            null => "the argument List<GroupSelector> is null.",
            [] => "the argument List<GroupSelector> is empty.",
            _ when input == null =>
                "Can't pan & zoom to map item group selectors because there is no map input registered currently!",
            _ => null,
        };
        if (problem is not null)
        {
            DebugUtils.LogError(problem, maxRepetitions: 1);
            return false;
        }
        var bounds = CalcWorldBoundsForGroupSelectorList(groupSelectors!);
        if (bounds.Width < 0)
        {
            // Nothing has bounds, so the camera aims at the last major selector, or at the first
            // selector if none is major. Prepending the first one keeps Last from failing on an
            // empty sequence.
            cameraPosition = groupSelectors!.Where(static one => one.isMajor).Prepend(groupSelectors![0]).Last()
                .Transform.Position;
            return true;
        }
        var camera = specificCamera == null ? Runtime.Drawing.MainCamera! : specificCamera;
        var limits = input!.CurrentPanZoomLimits;
        // Each side gives the full view height needed to fit the bounds into the screen part; the
        // larger wins and is halved. Bounds of 8 by 6 in a part of 1 by 0.5 at aspect 0.5 need 16
        // for the width and 12 for the height, so the size is 8.
        cameraSize = Math.Max(bounds.Width / screenRect.Width / camera.Aspect, bounds.Height / screenRect.Height) / 2;
        if (!overrideMinScaleBound)
            cameraSize = Math.Max(cameraSize, limits.minCameraZoom);
        // Applied last, so a place too large for the maximum zoom is centred in its screen part
        // but spills over it.
        if (!overrideMaxScaleBound)
            cameraSize = Math.Min(cameraSize, limits.maxCameraZoom);
        // Distance from the screen's centre to the centre of the screen part, in world units. It
        // uses the limited size, so it must come after the clamping. For s_GroupOnScreen the
        // centre is (0.5, 0.7), which becomes (0, 0.4); at size 8 the camera stands 3.2 below the
        // place, which then appears above the middle.
        var offset = (2 * (screenRect.Min + screenRect.Size / 2) - Vector2.One)
            * new Vector2(cameraSize * camera.Aspect, cameraSize);
        cameraPosition = new Vector3(bounds.Min + bounds.Size / 2 - offset, input.Transform.Position.Z);
        return true;
    }
}

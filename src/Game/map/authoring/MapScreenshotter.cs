using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Authoring tool that takes screenshots of the whole town in a grid.</summary>
public sealed class MapScreenshotter : Component
{
    /// <summary>Objects to hide because they would cover the town.</summary>
    private static readonly string[] s_Covers =
    [
        "MapCanvas", "StandardMapCurrencyHud", "FrameRateCounterCanvas", "TimeScaleCanvas",
        "MapContentQueueStatusCanvas",
    ];

    /// <summary>Number of rows and of columns.</summary>
    [Authored] internal int gridSize = 8;

    [Authored] internal Colour bgColor = new(0.5f, 0.7f, 0.7f);

    /// <summary>Set to true to move the camera so that everything is visible. Resets itself.</summary>
    public bool setCameraPos;

    /// <summary>Set to true to take the screenshots. Resets itself.</summary>
    public bool doIt;

    /// <summary>Path of one screenshot.</summary>
    public static string PathOf(int x, int y) =>
        Path.Combine(Runtime.Folders.Persistent, "map", $"screenshot{y:00}{x:00}.png");

    /// <summary>Captures the camera's current view, each cell at full screen resolution.</summary>
    public IEnumerator<Wait> TakeGriddedScreenshots(int gridNum)
    {
        var camera = Runtime.Drawing.MainCamera;
        if (camera == null)
            yield break;
        var (place, size, timeScale) = (camera.Transform.Position, camera.HalfHeight, Runtime.Clock.TimeScale);
        var covers = s_Covers.Select(Runtime.Scenes.FindObject)
            .OfType<SceneObject>().Where(static cover => cover.IsActive).ToArray();
        var input = MapSceneManager.Instance.mapInput;
        Runtime.Clock.TimeScale = 0;
        SceneNodeView.SetActive(covers, false);
        if (input != null)
            input.PushDisable();
        camera.Background = bgColor;
        var bounds = MapCameraUtils.GetCameraBounds(1);
        camera.HalfHeight = size / gridNum;
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(0, 0))!);
        for (var y = 0; y < gridNum; y++)
        {
            for (var x = 0; x < gridNum; x++)
            {
                var share = new Vector2(x + 0.5f, gridNum - y - 0.5f) / gridNum;
                camera.Transform.Position = new Vector3(bounds.Min + share * bounds.Size, place.Z);
                yield return Wait.NextFrame;
                Runtime.Drawing.TakePicture().SavePng(PathOf(x, y));
                yield return Wait.NextFrame;
            }
        }
        yield return Wait.NextFrame;
        (camera.Transform.Position, camera.HalfHeight) = (place, size);
        SceneNodeView.SetActive(covers, true);
        if (input != null)
            input.PopDisable();
        Runtime.Clock.TimeScale = timeScale;
    }

    protected override void Frame()
    {
        var camera = Runtime.Drawing.MainCamera;
        if (setCameraPos && camera != null)
            (camera.Transform.Position, camera.HalfHeight) = (new Vector3(31, 54, -1), 239);
        if (doIt)
            StartRoutine(TakeGriddedScreenshots(gridSize));
        setCameraPos = doIt = false;
    }
}

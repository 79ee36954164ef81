using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Fades out a sign in town during story scenes, so that it hides nobody, beside the book of the town hall and on the home
/// screen of an event, whose views cut some off, while the player chooses a look, and while a button of the screen covers a
/// part of it.
/// </summary>
public sealed class StoryFader : Component
{
    /// <summary>Seconds.</summary>
    private const float FadeTime = 0.4f;

    private const int FramesBetweenUpdates = 10;

    /// <summary>
    /// Distances of the checked points from the centre, as shares of the width. Close to each other, so that no button
    /// fits between them when the camera is near.
    /// </summary>
    private static readonly float[] s_CheckedShares = [-0.4f, -0.27f, -0.13f, 0, 0.13f, 0.27f, 0.4f];

    private bool m_IsCovered;

    /// <summary>Next of the points. One is checked in each frame, since a search takes long.</summary>
    private int m_NextPoint;

    /// <summary>Number of points in a row that no button covers.</summary>
    private int m_FreePoints;
    private bool m_IsFaded;

    protected override void Started()
    {
        SceneManager.Instance.OnStoryInProgressUpdated += OnStoryInProgressUpdated;
        Update();
    }

    protected override void Frame()
    {
        if (SceneManager.Instance.IsOnlyLoadedScene(ScenePaths.kMap))
            CheckNextPoint();
        if (Runtime.Clock.FrameNumber % FramesBetweenUpdates == 0)
            Update();
    }

    protected override void Destroyed() =>
        SceneManager.InstanceOrNull?.OnStoryInProgressUpdated -= OnStoryInProgressUpdated;

    private void CheckNextPoint()
    {
        m_FreePoints = IsUnderButton(s_CheckedShares[m_NextPoint]) ? 0 : m_FreePoints + 1;
        m_NextPoint = (m_NextPoint + 1) % s_CheckedShares.Length;
        m_IsCovered = m_FreePoints == 0 || m_IsCovered && m_FreePoints < s_CheckedShares.Length;
    }

    private bool IsUnderButton(float share)
    {
        var camera = Runtime.Drawing.MainCamera;
        var box = GetComponent<BoxCollider>();
        if (camera == null || box == null)
            return false;
        var point = box.Bounds.Centre + new Vector3(share * box.Bounds.Size.X, 0, 0);
        var place = camera.WorldToScreen(point).AsVector2();
        var screen = Runtime.Display.Size;
        return new Rect(0, 0, screen.Width, screen.Height).Contains(place) && Runtime.Pointers.FindAt(place) is { } hit
            && Live.Exists(hit.Caster as CanvasRayCaster) && hit.Target.Scene == SceneObject.Scene;
    }

    private void OnStoryInProgressUpdated(bool isInProgress) => Update();

    private void Update()
    {
        var scenes = SceneManager.Instance;
        var isFaded = m_IsCovered || scenes.StoryInProgress || NIPEventHomeModal.s_CurrentInstance != null
            || scenes.IsSceneLoaded(ScenePaths.kTownHall) || MapGroupSelectUI.Instance != null;
        if (isFaded == m_IsFaded)
            return;
        m_IsFaded = isFaded;
        var running = GetComponent<FadeInOut>();
        if (running != null)
            running.DestroySelf();
        SceneObject.AddComponent<FadeInOut>().Init(!isFaded, FadeTime, includeChildren: true);
    }
}

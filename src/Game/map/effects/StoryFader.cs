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

    private const int FramesBetweenChecks = 10;

    /// <summary>
    /// Distances of the checked points from the centre, as shares of the width. Close to each other, so that no button
    /// fits between them when the camera is near.
    /// </summary>
    private static readonly float[] s_CheckedShares = [-0.4f, -0.27f, -0.13f, 0, 0.13f, 0.27f, 0.4f];

    private bool m_IsCovered;
    private bool m_IsFaded;

    protected override void Started()
    {
        SceneManager.Instance.OnStoryInProgressUpdated += OnStoryInProgressUpdated;
        Update();
    }

    protected override void Frame()
    {
        if (Runtime.Clock.FrameNumber % FramesBetweenChecks != 0)
            return;
        if (SceneManager.Instance.IsOnlyLoadedScene(ScenePaths.kMap))
            m_IsCovered = IsCovered();
        Update();
    }

    protected override void Destroyed() =>
        SceneManager.InstanceOrNull?.OnStoryInProgressUpdated -= OnStoryInProgressUpdated;

    private bool IsCovered()
    {
        var camera = Runtime.Drawing.MainCamera;
        var box = GetComponent<BoxCollider>();
        if (camera == null || box == null)
            return false;
        var (centre, width) = (box.Bounds.Centre, box.Bounds.Size.X);
        return Array.Exists(s_CheckedShares, share => IsUnderButton(centre + new Vector3(share * width, 0, 0)));

        bool IsUnderButton(Vector3 point) =>
            Runtime.Pointers.FindAt(camera.WorldToScreen(point).AsVector2()) is { } hit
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

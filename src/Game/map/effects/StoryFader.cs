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

    /// <summary>Distance of the checked points from the centre, as a share of the width: the ends of the name.</summary>
    private const float SideShare = 0.4f;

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
        var (centre, side) = (box.Bounds.Centre, new Vector3(box.Bounds.Size.X * SideShare, 0, 0));
        return IsUnderButton(centre - side) || IsUnderButton(centre) || IsUnderButton(centre + side);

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

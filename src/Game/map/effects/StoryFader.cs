using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Fades out a sign in town during story scenes, so that it hides nobody, beside the book of the town hall and on the home
/// screen of an event, whose views cut some off, while the player chooses a look, while a <see cref="SignCover"/> touches it,
/// and outside the picture.
/// </summary>
public sealed class StoryFader : Component
{
    /// <summary>Seconds.</summary>
    private const float FadeTime = 0.25f;

    private const int FramesBetweenUpdates = 4;

    private bool m_IsFaded;

    protected override void Started()
    {
        SceneManager.Instance.OnStoryInProgressUpdated += OnStoryInProgressUpdated;
        Update();
    }

    protected override void Frame()
    {
        if (Runtime.Clock.FrameNumber % FramesBetweenUpdates == 0)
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
        var (centre, half) = (box.Bounds.Centre, box.Bounds.Size / 2);
        var (low, high) = (camera.WorldToScreen(centre - half).AsVector2(), camera.WorldToScreen(centre + half).AsVector2());
        var screen = Runtime.Display.Size;
        // From outside the picture, a sign would come in below the buttons at the edges before it has faded.
        return high.X < 0 || high.Y < 0 || low.X > screen.Width || low.Y > screen.Height || SignCover.IsAnyOver(low, high);
    }

    private void OnStoryInProgressUpdated(bool isInProgress) => Update();

    private void Update()
    {
        var scenes = SceneManager.Instance;
        var isFaded = scenes.StoryInProgress || NIPEventHomeModal.s_CurrentInstance != null
            || scenes.IsSceneLoaded(ScenePaths.kTownHall) || MapGroupSelectUI.Instance != null || IsCovered();
        if (isFaded == m_IsFaded)
            return;
        m_IsFaded = isFaded;
        var running = GetComponent<FadeInOut>();
        if (running != null)
            running.DestroySelf();
        SceneObject.AddComponent<FadeInOut>().Init(!isFaded, FadeTime, includeChildren: true);
    }
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fades out a sign in town during story scenes, so that it hides nobody.</summary>
public sealed class StoryFader : Component
{
    /// <summary>Seconds.</summary>
    private const float FadeTime = 0.4f;

    protected override void Started()
    {
        var scenes = SceneManager.Instance;
        scenes.OnStoryInProgressUpdated += Fade;
        if (scenes.StoryInProgress)
            Fade(isInProgress: true);
    }

    protected override void Destroyed() => SceneManager.InstanceOrNull?.OnStoryInProgressUpdated -= Fade;

    private void Fade(bool isInProgress)
    {
        var running = GetComponent<FadeInOut>();
        if (running != null)
            running.DestroySelf();
        SceneObject.AddComponent<FadeInOut>().Init(!isInProgress, FadeTime, includeChildren: true);
    }
}

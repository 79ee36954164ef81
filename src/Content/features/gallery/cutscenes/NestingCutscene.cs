/*
 * Writes a small graph whose only step is a delay, and plays it twice in a row from this scene.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class NestingCutscene() : CutsceneSample("Scene in a scene")
{
    public override void Write(GraphStep start, SampleThings things)
    {
        var story = things.Build.Get<StoryContent>();
        var pause = story.Graph("trial_pause", "bundle_gallery").Takes(BindingType.RandFloatRange, "seconds");
        pause.Begin(holdsTown: true).Then(new TimeDelayNode { seconds = Param.From("seconds") });
        // The first run sets "seconds" to 0.5; the second passes no value for it.
        start.Play(pause, [("seconds", Param.Of(0.5f))]).Play(pause, []);
    }
}

/*
 * Strings the building blocks of a story onto one StoryScene that begins at the given start. The
 * value of the chain is dropped, so the calls write the scene by their effects, in the order
 * shown.
 */
using System.Numerics;

namespace Marrowick.Content;

/// <summary>Building blocks of story scenes.</summary>
internal sealed class StoryCutscene() : CutsceneSample("Patterns of the story")
{
    public override void Write(GraphStep start, SampleThings things) =>
        new StoryScene(things.Build.Get<StoryContent>(), start)
            .Title("town:thought:1")
            .Talk("bandstand", "statue", "mabel", "nell")
            .Steal("bandstand", things.Build.Art("story").SpriteOf("spoon"), new Vector2(0.2f, -0.5f))
            .Lift("sandcastle", "default", "castle")
            .Reveal("bandstand")
            .Say("bandstand", "odette", "town:thought:6")
            .Cheer();
}

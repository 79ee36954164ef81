using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>What people in town do at their spots, and when they are tapped. For now they only stand there.</summary>
internal sealed class TownScenes
{
    public const string Linger = "linger", Sit = "sit", Queue = "queue", Greet = "greet";

    /// <summary>Over the lane, into the next region.</summary>
    public const string Cross = "cross";

    /// <summary>On the train.</summary>
    public const string Ride = "ride", WaveFromTrain = "wave_from_train";

    public TownScenes(StoryContent story)
    {
        foreach (var name in new[] { Linger, Sit, Queue, Greet, Ride, WaveFromTrain })
        {
            story.Graph(name).Needs(BindingType.GameObject, "character")
                .Takes(BindingType.String, "movement", Param.Of(""))
                .Takes(BindingType.String, "line1", Param.Of(""))
                .Takes(BindingType.String, "line2", Param.Of(""))
                .Takes(BindingType.String, "line3", Param.Of(""))
                .Begin(holdsTown: false).Wait(5, 15);
        }
    }
}

namespace Marrowick.Game;

/// <summary>Labels of a frame animation that are played in sequence.</summary>
public sealed class AnimationLabelSequence
{
    public string[] labels = [];
}

namespace Marrowick.Game;

/// <summary>Labels of an animation of frames that belong together.</summary>
public sealed class AnimationLabelSequence
{
    public string[] labels = [];
}

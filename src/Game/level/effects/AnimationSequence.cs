namespace Marrowick.Game;

/// <summary>Animations that a figure plays in order.</summary>
public struct AnimationSequence
{
    public List<string> animationNames;

    public override readonly string ToString() =>
        $"{nameof(AnimationSequence)}({nameof(animationNames)}={DataUtils.ToString(animationNames)})";
}

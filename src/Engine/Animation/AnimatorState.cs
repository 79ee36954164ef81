namespace Marrowick.Engine;

public sealed class AnimatorState
{
    public string Name = "";
    public AnimationClip Clip = new();
    public float Speed = 1;
    public bool Loops;

    public int Hash => Animator.HashOf(Name);

    /// <summary>Seconds of one loop; never 0, so that it can be a divisor.</summary>
    public float Length => Speed > 0 ? ClipLength / Speed : ClipLength;

    /// <summary>Length in clip time, before <see cref="Speed"/> is applied.</summary>
    internal float ClipLength => Clip.Length > 0 ? Clip.Length : 1;

    public override string ToString() => Name;
}

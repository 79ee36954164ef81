namespace Marrowick.Engine;

public sealed class AnimatorState
{
    public string Name = "";
    public AnimationClip Clip = new();
    public float Speed = 1;
    public bool Loops;

    public int Hash => Animator.HashOf(Name);

    /// <summary>Seconds of one pass; never 0, so that one can divide by it.</summary>
    public float Length => Speed > 0 ? ClipLength / Speed : ClipLength;

    /// <summary>The same in the time of its clip.</summary>
    internal float ClipLength => Clip.Length > 0 ? Clip.Length : 1;

    public override string ToString() => Name;
}

namespace Marrowick.Engine;

public sealed class AnimatorState
{
    public string Name = "";
    public AnimationClip Clip = new();
    public float Speed = 1;
    public bool Loops;

    public int Hash => Animator.HashOf(Name);

    /// <summary>Seconds at the speed of the clip; never 0, so that one can divide by it.</summary>
    public float Length => Clip.Length > 0 ? Clip.Length : 1;

    public override string ToString() => Name;
}

namespace Marrowick.Engine;

/// <summary>A value at a time of a clip, in <see cref="ClipDraft"/>: <c>(180, 1.04f, Ease.OutSine)</c>.</summary>
/// <param name="Ease">Easing from the previous pose. Null for the default of this type of clip.</param>
public readonly record struct Pose<TValue>(float Milliseconds, TValue Value, Ease? Ease = null)
{
    public static implicit operator Pose<TValue>((float Milliseconds, TValue Value) pose) =>
        new(pose.Milliseconds, pose.Value);

    public static implicit operator Pose<TValue>((float Milliseconds, TValue Value, Ease Ease) pose) =>
        new(pose.Milliseconds, pose.Value, pose.Ease);
}

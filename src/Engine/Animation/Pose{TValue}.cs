namespace Marrowick.Engine;

/// <summary>A value at a moment of a clip that is being written: <c>(180, 1.04f, Ease.OutSine)</c>.</summary>
/// <param name="Ease">The way to this pose from the one before. None: as usual for clips of this sort.</param>
public readonly record struct Pose<TValue>(float Milliseconds, TValue Value, Ease? Ease = null)
{
    public static implicit operator Pose<TValue>((float Milliseconds, TValue Value) pose) =>
        new(pose.Milliseconds, pose.Value);

    public static implicit operator Pose<TValue>((float Milliseconds, TValue Value, Ease Ease) pose) =>
        new(pose.Milliseconds, pose.Value, pose.Ease);
}

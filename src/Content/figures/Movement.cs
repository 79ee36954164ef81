using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// A movement in key poses, written once for all bodies. Feet find the floor by themselves, and hair, head and carried
/// things follow a little later.
/// </summary>
/// <param name="Loop">Milliseconds after which it begins again; 0 for what happens once.</param>
internal sealed record Movement(string Name, float Loop, params Pose<BodyPose>[] Poses)
{
    public View View { get; init; }

    /// <summary>On a chair, whose seat is as high for everybody.</summary>
    public bool IsSitting { get; init; }

    /// <summary>Laid over a movement on a chair, whose lap it hides.</summary>
    public bool IsOverSitting { get; init; }

    /// <summary>Both arms before the body: folded, or around a load.</summary>
    public bool HasArmsInFront { get; init; }

    public bool HasLoad { get; init; }

    /// <summary>What he likes to work with is in the far hand: his drawing "tool".</summary>
    public bool HasTool { get; init; }

    /// <summary>When the load begins to fall, if ever.</summary>
    public float? Drop { get; init; }

    /// <summary>When the eyes close for a moment.</summary>
    public float[] Blinks { get; init; } = [];

    public bool IsAsleep { get; init; }

    /// <summary>From when to when the mouth is open. In a loop it may go on beyond the end.</summary>
    public (float From, float To)[] Laughs { get; init; } = [];

    /// <summary>From when to when he says something, seen from the front.</summary>
    public (float From, float To)[] Speaks { get; init; } = [];

    /// <summary>From when to when the far hand says "well done", if it can.</summary>
    public (float From, float To)? ThumbUp { get; init; }

    public float Length => Loop > 0 ? Loop : Poses.Max(pose => pose.Milliseconds);

    /// <summary>How one number of the poses changes.</summary>
    public Curve Draw(Func<BodyPose, float> number) => PoseCurve.Draw(
        Poses.Select(pose => new Pose<float>(pose.Milliseconds, number(pose.Value), pose.Ease)), Loop);
}

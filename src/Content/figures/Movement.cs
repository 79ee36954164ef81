using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Movement in key poses, for all bodies. Feet reach the floor automatically, and hair, head and carried things lag
/// slightly behind.
/// </summary>
/// <param name="Loop">Milliseconds of a loop; 0 for a movement that plays once.</param>
internal sealed record Movement(string Name, float Loop, params Pose<BodyPose>[] Poses)
{
    public View View { get; init; }

    /// <summary>Sits on a chair; the height of the seat is the same for everybody.</summary>
    public bool IsSitting { get; init; }

    /// <summary>Layered over a sitting movement, and covers its lap.</summary>
    public bool IsOverSitting { get; init; }

    /// <summary>Whether both arms are in front of the body: folded, or around a load.</summary>
    public bool HasArmsInFront { get; init; }

    /// <summary>Whether both shoulders are behind the body, for arms that are stretched out to the sides.</summary>
    public bool HasArmsBehind { get; init; }

    public bool HasLoad { get; init; }

    /// <summary>Whether the far hand holds the person's tool, the drawing "tool".</summary>
    public bool HasTool { get; init; }

    /// <summary>Time at which the load begins to fall; null for never.</summary>
    public float? Drop { get; init; }

    /// <summary>Times at which the eyes blink.</summary>
    public float[] Blinks { get; init; } = [];

    public bool IsAsleep { get; init; }

    /// <summary>Periods with an open mouth. In a loop they may extend beyond the end.</summary>
    public (float From, float To)[] Laughs { get; init; } = [];

    /// <summary>Periods of speech; front view only.</summary>
    public (float From, float To)[] Speaks { get; init; } = [];

    /// <summary>Period in which the far hand shows thumbs up, if the person has that drawing.</summary>
    public (float From, float To)? ThumbUp { get; init; }

    public float Length => Loop > 0 ? Loop : Poses.Max(pose => pose.Milliseconds);

    /// <summary>Curve of one number of the poses.</summary>
    public Curve Draw(Func<BodyPose, float> number) => PoseCurve.Draw(
        Poses.Select(pose => new Pose<float>(pose.Milliseconds, number(pose.Value), pose.Ease)), Loop);
}

namespace Marrowick.Content;

/// <summary>
/// One moment of a movement, for any body. Measures are those of the drawings, degrees go with the clock. "Near" is on
/// the left of the picture when the figure is seen from the front.
/// </summary>
internal sealed record BodyPose
{
    /// <summary>Nothing but the rest of the bones.</summary>
    public static readonly BodyPose Limp = new()
    {
        NearArm = default, FarArm = default, NearLeg = default, FarLeg = default, Smile = 0,
    };

    public Bend NearArm { get; init; } = new(13, -8);
    public Bend FarArm { get; init; } = new(-13, 8);
    public Bend NearLeg { get; init; } = new(3, 0);
    public Bend FarLeg { get; init; } = new(-3, 0);

    /// <summary>The torso on the hips.</summary>
    public float Lean { get; init; }

    public float Head { get; init; }

    /// <summary>How high the feet are over the floor.</summary>
    public float Lift { get; init; }

    /// <summary>To the right.</summary>
    public float Sway { get; init; }

    /// <summary>Squashed below 1, stretched above. The figure keeps its volume.</summary>
    public float Height { get; init; } = 1;

    /// <summary>How far a leg is pulled up: from the front and from behind, a step leads into the picture.</summary>
    public float NearStep { get; init; }
    public float FarStep { get; init; }

    /// <summary>The corners of the mouth: 1 up, −1 down.</summary>
    public float Smile { get; init; } = 1;

    /// <summary>1 draws brows and lids down to the nose.</summary>
    public float Frown { get; init; }

    /// <summary>How far the brows are raised.</summary>
    public float Brows { get; init; }
}

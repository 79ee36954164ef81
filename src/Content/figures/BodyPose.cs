namespace Marrowick.Content;

/// <summary>
/// Pose of any body at one moment of a movement. Lengths are drawing pixels, angles clockwise degrees. "Near" is on the
/// left of the picture when the figure is seen from the front.
/// </summary>
internal sealed record BodyPose
{
    /// <summary>Rest pose of the skeleton.</summary>
    public static readonly BodyPose Limp = new()
    {
        NearArm = default, FarArm = default, NearLeg = default, FarLeg = default, Smile = 0,
    };

    public Bend NearArm { get; init; } = new(13, -8);
    public Bend FarArm { get; init; } = new(-13, 8);
    public Bend NearLeg { get; init; } = new(3, 0);
    public Bend FarLeg { get; init; } = new(-3, 0);

    /// <summary>Angle of the torso on the hips.</summary>
    public float Lean { get; init; }

    public float Head { get; init; }

    /// <summary>Height of the feet above the floor.</summary>
    public float Lift { get; init; }

    /// <summary>Shift of the body to the right.</summary>
    public float Sway { get; init; }

    /// <summary>Vertical scale: squashed below 1, stretched above. The width changes to keep the volume.</summary>
    public float Height { get; init; } = 1;

    /// <summary>
    /// Distance by which a leg is pulled up. From the front and from behind, this is a step into the picture.
    /// </summary>
    public float NearStep { get; init; }
    public float FarStep { get; init; }

    /// <summary>Corners of the mouth: 1 up, −1 down.</summary>
    public float Smile { get; init; } = 1;

    /// <summary>At 1 the brows and lids are drawn down to the nose.</summary>
    public float Frown { get; init; }

    /// <summary>Height of the raised brows.</summary>
    public float Brows { get; init; }
}

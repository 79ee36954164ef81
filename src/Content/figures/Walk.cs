using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Walk cycle of two steps: four key poses, and the same with near and far swapped.</summary>
internal static class Walk
{
    private const float Length = 480;

    private static readonly BodyPose[] s_Side =
    [
        new() { NearLeg = new(27, 14), FarLeg = new(-27, 4), NearArm = new(-34, -18), FarArm = new(30, -26) },
        new() { NearLeg = new(24, 44), FarLeg = new(-24, 28), NearArm = new(-22, -24), FarArm = new(20, -28) },
        new() { NearLeg = new(-20, 56), FarLeg = new(1, 2), NearArm = new(2, -22), FarArm = new(-4, -26) },
        new() { NearLeg = new(-34, 28), FarLeg = new(12, 2), NearArm = new(22, -22), FarArm = new(-22, -24) },
    ];

    /// <summary>
    /// Towards the viewer. The standing foot moves back, which is up in the picture; the other one is lifted and comes
    /// forward.
    /// </summary>
    private static readonly BodyPose[] s_Front =
    [
        new()
        {
            NearStep = -5, FarStep = 8, FarLeg = new(-5, 6),
            NearArm = new(20, 2), FarArm = new(-15, 28), Lift = -2,
        },
        new()
        {
            NearStep = -3, FarStep = 14, FarLeg = new(-6, 12),
            NearArm = new(19, 0), FarArm = new(-15, 24), Lift = -4, Sway = -3,
        },
        new()
        {
            NearStep = 1, FarStep = 15, FarLeg = new(-5, 10),
            NearArm = new(15, -12), FarArm = new(-15, 14), Lift = 2, Sway = -3,
        },
        new()
        {
            NearStep = 5, FarStep = 5, FarLeg = new(-4, 4),
            NearArm = new(11, -28), FarArm = new(-16, 6), Lift = 4, Sway = -1,
        },
    ];

    /// <param name="pace">Speed relative to arriving guests.</param>
    public static Movement From(View view, string name, float pace = 1) =>
        new(name, Length / pace, Poses(view, pace)) { View = view };

    private static Pose<BodyPose>[] Poses(View view, float pace)
    {
        var half = view == View.Side ? s_Side : s_Front;
        IEnumerable<BodyPose> steps = [.. half, .. half.Select(pose => Swap(pose, view))];
        // Away from the viewer it is the front view in reverse.
        if (view == View.Back)
            steps = steps.Reverse();
        return [.. steps.Select((pose, i) => new Pose<BodyPose>(i * Length / 8 / pace, pose with
        {
            Lean = view == View.Side ? 4 : pose.Sway * 0.7f,
            Head = view == View.Side ? -2 : -pose.Sway * 0.9f,
        }))];
    }

    private static BodyPose Swap(BodyPose pose, View view)
    {
        var sign = view == View.Side ? 1 : -1;
        return pose with
        {
            NearLeg = Turned(pose.FarLeg), FarLeg = Turned(pose.NearLeg),
            NearArm = Turned(pose.FarArm), FarArm = Turned(pose.NearArm),
            NearStep = pose.FarStep, FarStep = pose.NearStep, Sway = -pose.Sway,
        };

        // From the front the two sides are mirror images.
        Bend Turned(Bend bend) => new(sign * bend.Upper, sign * bend.Lower, sign * bend.Hand);
    }
}

using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Basic poses and movements, from which others are made. Times are milliseconds.</summary>
internal static class Stance
{
    public const string Cranking = "Cranking";

    public static readonly BodyPose Stand = new();

    public static readonly BodyPose Sit = new()
    {
        NearLeg = new(-62, 62), FarLeg = new(-80, 78), NearArm = new(-22, -56), FarArm = new(-34, -46),
    };

    public static readonly BodyPose Crouch = new()
    {
        Height = 0.91f, NearArm = new(26, -30), FarArm = new(-26, 30), Head = 3,
    };

    private static readonly BodyPose s_Shrug = Stand with
    {
        NearArm = new(26, 72), FarArm = new(-26, -72), Head = -5, Height = 1.02f, Brows = 1, Smile = -0.3f,
    };

    public static BodyPose ArmsUp(this BodyPose pose) =>
        pose with { NearArm = new(126, 16), FarArm = new(-126, -16), Brows = 1 };

    /// <param name="share">Position of the hand between its two extremes, 0 and 1.</param>
    public static BodyPose Wave(this BodyPose pose, float share = 0) =>
        pose with { FarArm = new(-114, -44 + 38 * share), Head = -3, Brows = 1 };

    public static BodyPose Cross(this BodyPose pose) => pose with { Smile = -1.2f, Frown = 1 };

    /// <summary>Alternates between two poses; ends with the first.</summary>
    public static Pose<BodyPose>[] Swing(float from, float step, int times, BodyPose first, BodyPose second) =>
    [
        .. Enumerable.Range(0, 2 * times + 1)
            .Select(i => new Pose<BodyPose>(from + i * step, i % 2 == 0 ? first : second)),
    ];

    /// <summary>Shakes the head in annoyance.</summary>
    public static Pose<BodyPose>[] ShakeHead(float from, BodyPose pose) =>
        [(from, pose), .. Swing(from + 65, 68, 2, pose with { Head = -4 }, pose with { Head = 4 }), (from + 400, pose)];

    public static Movement WaitOnChair(string name) => new(name, 5400,
        (0, Sit), (1400, Sit with { Head = 4, Lean = 1 }), (2800, Sit with { Head = -4, Lean = -1, Brows = 0.7f }),
        (4200, Sit with { Head = -2, NearArm = new(-24, -62) }))
    {
        IsSitting = true, Blinks = [1200, 3700],
    };

    public static Movement Shrug(string name) => new(name, 0,
        (0, Stand), (120, Stand with { Height = 0.97f }), (330, s_Shrug), (950, s_Shrug with { Head = 5 }),
        (1300, Stand))
    {
        Blinks = [420],
    };

    /// <summary>Turns a crank on the right, anticlockwise and from the top, once in a second.</summary>
    /// <param name="hub">Centre of the crank, relative to the far shoulder in drawing pixels.</param>
    /// <param name="upper">Length of the upper arm.</param>
    /// <param name="lower">Distance from the elbow to the palm.</param>
    public static Movement Crank(Vector2 hub, float radius, float upper, float lower)
    {
        const int steps = 12;
        // Forearms lag by 30 ms, and the palm is beside the axis of the forearm.
        const float round = 1000, lag = 30, palm = 8;
        return new Movement(Cranking, round,
        [
            .. Enumerable.Range(0, steps).Select(i => i * round / steps).Select(time => new Pose<BodyPose>(time, Stand with
            {
                FarArm = new(ArmAt(time).Upper, ArmAt(time + lag).Lower + palm),
                Head = 3 + 3 * MathF.Sin(time / round * MathF.Tau), Brows = 0.6f,
            })),
        ])
        {
            HasArmsInFront = true,
        };

        Bend ArmAt(float time)
        {
            var (sin, cos) = MathF.SinCos(time / round * MathF.Tau);
            var hand = hub - radius * new Vector2(sin, cos);
            var reach = Math.Min(hand.Length(), upper + lower);
            var shoulder = MathF.Acos((upper * upper + reach * reach - lower * lower) / (2 * upper * reach));
            var elbow = MathF.Acos((upper * upper + lower * lower - reach * reach) / (2 * upper * lower));
            return new(
                float.RadiansToDegrees(shoulder - MathF.Atan2(hand.X, hand.Y)), float.RadiansToDegrees(elbow) - 180);
        }
    }

    public static Movement Jump(string name, int times)
    {
        var air = Stand.ArmsUp() with { NearLeg = new(14, 10), FarLeg = new(-14, -4), Height = 1.04f };
        var poses = new List<Pose<BodyPose>> { (0, Stand) };
        for (var i = 0; i < times; i++)
        {
            var start = 120 + i * 420;
            poses.AddRange(
            [
                (start, Crouch), (start + 70, Stand.ArmsUp() with { Height = 1.05f }),
                (start + 180, air with { Lift = 26 }, Ease.OutQuadratic),
                (start + 300, air with { Lift = 0 }, Ease.InQuadratic),
            ]);
        }
        var end = 120 + times * 420;
        poses.AddRange(
            [(end, Stand.ArmsUp() with { Height = 0.93f }), (end + 130, Stand.ArmsUp()), (end + 450, Stand)]);
        return new Movement(name, 0, [.. poses]) { Laughs = [(100, end + 320)] };
    }
}

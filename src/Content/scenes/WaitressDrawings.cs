namespace Marrowick.Content;

/// <summary>
/// Nell brings a burger: a picture for each key pose of her walk. She is seen before the bundle with her skeleton is
/// open.
/// </summary>
internal static class WaitressDrawings
{
    private const float Thigh = 36;
    private const float Shoulder = -58;

    /// <summary>Heel and toe, from the knee.</summary>
    private static readonly (float X, float Y)[] s_Sole = [(-11, 46), (23, 46)];

    private static readonly Movement s_Walk = Walk.From(View.Side, "");

    public static int Count => s_Walk.Poses.Length;

    /// <summary>A second has so many of them.</summary>
    public static float PerSecond => Count * 1000 / s_Walk.Length;

    public static string NameOf(int picture) => $"waitress-{picture}";

    /// <summary>All of them as one SVG document, which needs Nell's own parts.</summary>
    public static string Write() => $"""
        <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink">
        {string.Concat(s_Walk.Poses.Select((pose, i) => Draw(NameOf(i), pose.Value)))}</svg>
        """;

    /// <summary>From the floor below her hips. The far hand swings, the near one holds the tray level.</summary>
    private static string Draw(string name, BodyPose pose)
    {
        var hips = -Math.Max(DepthOf(pose.NearLeg), DepthOf(pose.FarLeg));
        return $"""
            <g id="{name}" data-density="1.6"><g transform="translate(0 {hips})">
            <g transform="rotate({pose.Lean})">{Arm(2, pose.FarArm, Use("hand"))}</g>
            {Leg(1, pose.FarLeg)}{Leg(-2, pose.NearLeg)}
            <g transform="rotate({pose.Lean})">
            {Use("torso-side")}
            <g transform="translate(0 -70) rotate({pose.Head})">
            {Use("head-side")}{Use("face-side")}
            <g transform="translate(27 -60)">{Use("brow")}</g><g transform="translate(37 -15)">{Use("laugh-side")}</g>
            {Use("hair-side")}
            </g>
            {Arm(-2, new Bend(-34, -50), Use("hand-hold") + Tray(-(pose.Lean - 84)))}
            </g></g></g>

            """;
    }

    private static string Tray(float angle) => $"""
        <g transform="translate(6 10) rotate({angle})">
        <use xlink:href="#tray" transform="translate(18 -4) scale(0.56)"/>
        <use xlink:href="#dish-burger" transform="translate(20 -39) scale(0.5)"/>
        </g>
        """;

    private static string Arm(float x, Bend bend, string hand) => $"""
        <g transform="translate({x} {Shoulder}) rotate({bend.Upper})">{Use("arm-upper")}
        <g transform="translate(0 34.3) rotate({bend.Lower})">{Use("arm-lower")}
        <g transform="translate(0 31.7)">{hand}</g></g></g>
        """;

    private static string Leg(float x, Bend bend) => $"""
        <g transform="translate({x} 0) rotate({bend.Upper})">{Use("leg-upper")}
        <g transform="translate(0 {Thigh}) rotate({bend.Lower})">{Use("leg-lower")}</g></g>
        """;

    private static string Use(string part) => $"""<use xlink:href="#nell-{part}"/>""";

    /// <summary>How far the sole is below the hips.</summary>
    private static float DepthOf(Bend leg)
    {
        var (thigh, shin) = (float.DegreesToRadians(leg.Upper), float.DegreesToRadians(leg.Upper + leg.Lower));
        return Thigh * MathF.Cos(thigh) + s_Sole.Max(point => point.X * MathF.Sin(shin) + point.Y * MathF.Cos(shin));
    }
}

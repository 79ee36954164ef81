using System.Numerics;

namespace Marrowick.Content;

/// <summary>
/// Drawings of the UI kit in many colours and sizes. The width of contours is fixed, so a larger star or button is not
/// simply a scaled one.
/// </summary>
internal static class KitDrawings
{
    private const string Ink = "#4A2540";
    private const int Stripe = 55;

    private static readonly int[] s_ButtonHeights = [62, 70, 80];

    /// <summary>Radii of round buttons.</summary>
    public static readonly int[] Radii = [31, 39];

    /// <summary>Distances from the centre of a star to its tips.</summary>
    public static readonly int[] StarSizes = [17, 24, 30, 38, 56, 74];

    public static readonly int[] AwningWidths = [389, 500, 611, 722];

    private static readonly Tone[] s_Plates = [Tone.Teal, Tone.Grape, Tone.Coral, Tone.Honey, Tone.Green];

    /// <summary>Returns all drawings as one SVG document.</summary>
    public static string Write()
    {
        var radii = s_ButtonHeights.Select(ButtonRadius).Distinct();
        IEnumerable<string> groups =
        [
            .. Tone.All.SelectMany(tone => HeightsOf(tone).Select(height => Button(tone, height))),
            .. Tone.All.SelectMany(tone => radii.Select(radius => Lip(tone, radius))),
            .. Tone.All.SelectMany(tone => Radii.SelectMany(radius => RoundButton(tone, radius))),
            .. s_Plates.Select(Plate),
            .. StarSizes.SelectMany(size => new[] { FullStar(size), EmptyStar(size) }),
            .. AwningWidths.Select(Awning),
        ];
        return $"""
            <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink">
            {string.Concat(groups)}</svg>
            """;
    }

    /// <summary>Nearest existing size, for drawings that are scaled or stretched to the wanted one.</summary>
    public static int Nearest(IEnumerable<int> drawn, float wanted) => drawn.MinBy(size => Math.Abs(size - wanted));

    public static IEnumerable<int> HeightsOf(Tone tone) =>
        // Only the main button is that tall.
        tone == Tone.Green || tone == Tone.Grey ? s_ButtonHeights.Append(112) : s_ButtonHeights;

    public static float ButtonRadius(int height) => Math.Min(28, height * 0.38f);

    private static string Button(Tone tone, int height)
    {
        var radius = ButtonRadius(height);
        var stretch = $"32 {radius + 2} 6 {height - 2 * radius - 4}";
        return $"""
            <g id="button-{tone.Name}-{height}" data-frame="70 {height}" data-stretch="{stretch}">
            <rect width="70" height="{height}" rx="{radius}" fill="url(#{tone.Paint})" stroke="{Ink}" stroke-width="4"/>
            <rect x="7" y="5" width="56" height="{height * 0.34f}" rx="{radius * 0.62f}" fill="#FFFFFF" opacity="0.32"/>
            </g>
            """;
    }

    /// <summary>
    /// Part that stays in place when a button is pressed: its lip, and the shadow on the ground. It is lower than any
    /// button with such corners.
    /// </summary>
    private static string Lip(Tone tone, float radius)
    {
        var height = MathF.Ceiling(2 * radius) + 7;
        return $"""
            <g id="lip-{tone.Name}-{radius}" data-frame="70 {height}" data-stretch="32 {radius + 11} 6 2">
            <rect x="2" y="10" width="70" height="{height}" rx="{radius}" fill="{Ink}" opacity="0.22"/>
            <rect y="7" width="70" height="{height}" rx="{radius}" fill="{tone.Lip}" stroke="{Ink}" stroke-width="4"/>
            </g>
            """;
    }

    private static string[] RoundButton(Tone tone, int radius) =>
    [
        $"""
            <g id="lip-{tone.Name}-round-{radius}">
            <circle cx="2" cy="11" r="{radius}" fill="{Ink}" opacity="0.22"/>
            <circle cy="7" r="{radius}" fill="{tone.Lip}" stroke="{Ink}" stroke-width="4"/>
            </g>
            """,
        $"""
            <g id="button-{tone.Name}-round-{radius}">
            <circle r="{radius}" fill="url(#{tone.Paint})" stroke="{Ink}" stroke-width="4"/>
            <path d="M-0.74 -0.12C-0.7 -0.92 0.7 -0.92 0.74 -0.12C0.3 -0.4 -0.3 -0.4 -0.74 -0.12Z"
                  transform="scale({radius})" fill="#FFFFFF" opacity="0.3"/>
            </g>
            """,
    ];

    /// <summary>Plate behind the title of a window.</summary>
    private static string Plate(Tone tone) => $"""
        <g id="plate-{tone.Name}" data-frame="64 70" data-stretch="28 28 8 14">
        <rect y="8" width="64" height="70" rx="24" fill="{tone.Lip}" stroke="{Ink}" stroke-width="5"/>
        <rect width="64" height="70" rx="24" fill="url(#{tone.Paint})" stroke="{Ink}" stroke-width="5"/>
        <rect x="10" y="7" width="44" height="20" rx="10" fill="#FFFFFF" opacity="0.3"/>
        </g>
        """;

    private static string FullStar(int size) => $"""
        <g id="star-{size}"{(size == StarSizes[0] ? " data-text=\"stars_neighborhood1\"" : "")}>
        {StarLine(size, Ink, 0.3f * size + 8)}
        {StarLine(size, "#F08F22", 0.3f * size)}
        <g transform="translate({-0.03f * size} {-0.07f * size}) scale(0.93)">
        {StarLine(size, "#FFD65C", 0.165f * size)}
        </g>
        <ellipse rx="{0.2f * size}" ry="{0.11f * size}" fill="#FFFFFF" opacity="0.85"
                 transform="translate({-0.28f * size} {-0.2f * size}) rotate(-35)"/>
        </g>
        """;

    private static string EmptyStar(int size) => $"""
        <g id="star-{size}-empty">
        {StarLine(size, Ink, 0.3f * size + 8)}
        {StarLine(size, "#8E7599", 0.3f * size)}
        <path d="{StarPath(size)}" fill="#A995B2" opacity="0.8"/>
        </g>
        """;

    private static string StarLine(int size, string colour, float width) =>
        $"""<path d="{StarPath(size)}" fill="{colour}" stroke="{colour}" stroke-width="{width}"/>""";

    private static string StarPath(int size)
    {
        var points = Enumerable.Range(0, 10).Select(i =>
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * i / 10);
            return new Vector2(sine, -cosine) * size * (i % 2 == 0 ? 0.86f : 0.447f);
        });
        return $"M{string.Join('L', points.Select(point => $"{point.X} {point.Y}"))}Z";
    }

    /// <summary>Awning over the upper edge of a window of this width, without the window's frame.</summary>
    private static string Awning(int width)
    {
        // Odd, so that both outer stripes are coral. The stripes widen towards the scalloped hem.
        var count = width / Stripe / 2 * 2 + 1;
        var (top, hem) = ((float)width / count, (width + 28f) / count);
        var scallop = $"A{hem / 2} 24.6 0 0 1 ";
        var stripes = Enumerable.Range(0, count).Select(i =>
        {
            var (left, right) = (i * hem - 14, (i + 1) * hem - 14);
            var colour = i % 2 == 0 ? "#FF7261" : "#FFF6E3";
            return $"""
                <path d="M{i * top} -18H{(i + 1) * top}L{right} 56{scallop}{left} 56Z" fill="{colour}"/>
                <path d="M{left} 56H{right}{scallop}{left} 56Z" fill="#7A3B5E" opacity="0.15"/>
                """;
        });
        var edge = Enumerable.Range(1, count).Select(i => $"{scallop}{width + 14 - i * hem} 56");
        return $"""
            <g id="awning-{width}" data-frame="{width} 60">
            {string.Concat(stripes)}
            <path d="M0 -18H{width}L{width + 14} 56{string.Concat(edge)}Z" fill="none" stroke="{Ink}" stroke-width="5"/>
            <path d="M10 -10H{width - 10}" fill="none" stroke="#FFFFFF" stroke-width="5" opacity="0.55"/>
            </g>
            """;
    }
}

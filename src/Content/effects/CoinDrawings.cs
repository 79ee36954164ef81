namespace Marrowick.Content;

/// <summary>Spinning coin: frames of half a turn, after which it looks the same again.</summary>
internal static class CoinDrawings
{
    public const int Count = 8;

    private const string Ink = "#4A2540";
    private const float Radius = 20.5f;

    /// <summary>Distance from the centre to each face.</summary>
    private const float Thickness = 3.2f;

    public static string NameOf(int picture) => $"coin-{picture}";

    /// <summary>Returns all frames as one SVG document.</summary>
    public static string Write() => $"""
        <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink">
        {string.Concat(Enumerable.Range(0, Count).Select(Coin))}</svg>
        """;

    private static string Coin(int picture)
    {
        var (sin, cos) = MathF.SinCos(MathF.PI * picture / Count);
        // The visible face moves towards the viewer on one side and shows the rim on the other.
        // Never seen edge-on, since it would not look like a coin.
        var (width, side) = (Math.Max(MathF.Abs(cos), 0.36f), cos < 0 ? -1 : 1);
        var (face, rim) = (-side * sin * Thickness, side * sin * Thickness);
        var reach = Radius * width;
        return $"""
            <g id="{NameOf(picture)}">
            <ellipse cx="{rim}" rx="{reach}" ry="{Radius}" fill="#D97A1F" stroke="{Ink}" stroke-width="4"/>
            <path d="M{face} {-Radius}H{rim}V{Radius}H{face}Z" fill="#D97A1F" stroke="{Ink}" stroke-width="4"/>
            <ellipse cx="{rim}" rx="{reach}" ry="{Radius - 2}" fill="#D97A1F"/>
            <ellipse cx="{face}" rx="{reach}" ry="{Radius}" fill="url(#u-gold)" stroke="{Ink}" stroke-width="4"/>
            {Relief(face, width)}</g>

            """;
    }

    private static string Relief(float middle, float width) => $"""
        <g transform="translate({middle} 0) scale({width} 1)">
        <ellipse rx="13.5" ry="13.5" fill="none" stroke="#D97A1F" stroke-width="3"/>
        <ellipse cy="-5" rx="4.6" ry="6" fill="#D97A1F"/>
        <path d="M0 -1V9" fill="none" stroke="#D97A1F" stroke-width="4"/>
        <ellipse cx="-9" cy="-10" rx="5" ry="3" fill="#FFFFFF" opacity="0.9" transform="rotate(-40 -9 -10)"/>
        </g>

        """;
}

/*
 * Builds the text of one SVG document that ShopContent.Draw parses and hands to the drawing
 * source. Write joins gradients and groups in a fixed order; the helper members each return a
 * piece of markup and share no state beyond the two colour constants. Walls and awnings are
 * generated from StallLook.All, one for each look and width, and StallTemplates asks for them by
 * the same composed ids. A change to an id here therefore has to be repeated where the drawing is
 * placed.
 */
namespace Marrowick.Content;

/// <summary>
/// Generates the drawings of the shop: awnings and walls in the colours of their stalls, counters, cards.
/// </summary>
internal static class ShopDrawings
{
    private const string Ink = "#4A2540";
    private const string Shade = "#7A3B5E";

    /// <summary>Returns one SVG document.</summary>
    public static string Write()
    {
        // Wall gets the stall width less 20, because it stands 10 units inside the stall on either
        // side. Wall adds the 20 again for its id, so a usual teal stall yields a wall 380 wide
        // named wall-teal-400.
        IEnumerable<string> groups =
        [
            Gradients,
            .. StallLook.All.SelectMany(look => look.Widths.Select(width => Wall(look, width - 20))),
            .. StallLook.All.SelectMany(look => look.Widths.Select(width => Awning(look, width))),
            Shadow,
            Post,
            Counter,
            Card("paper", "#FFFBF0", "#FCE9C8", "#D9A873"),
            Card("butter", "#FFF6CF", "#FFE49A", "#D9962F"),
            Card("sky", "#E6F7FC", "#B5E3F2", "#5DA9C9"),
            Card("lilac", "#F6EEFF", "#E2D2F7", "#9A7BC8"),
            Card("lime", "#EAF7D4", "#CDE9A4", "#7FA653"),
            Seal,
            Rays("gold", "#F7A531", 0.3f),
            Rays("white", "#FFFFFF", 0.5f),
        ];
        return $"""
            <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink">
            {string.Concat(groups)}</svg>
            """;
    }

    /// <summary>
    /// Both calls of Rays refer to this glow. It is defined once outside Rays, since an id may
    /// occur only once in a document.
    /// </summary>
    private static string Gradients => """
        <radialGradient id="card-glow"><stop offset="0" stop-color="#FFF3B8" stop-opacity="0.9"/>
        <stop offset="1" stop-color="#FFF3B8" stop-opacity="0"/></radialGradient>
        """;

    /// <summary>Wall behind the cards, with the shadow of the awning.</summary>
    private static string Wall(StallLook look, int width)
    {
        // Whole division drops a plank that would not fit. Width 380 gives 8 planks 22 wide,
        // starting at 22, 66 and so on to 330, so the last ends at 352, inside the wall.
        var planks = string.Concat(Enumerable.Range(0, width / 44).Select(i => $"M{22 + i * 44} 0h22v560h-22Z"));
        return $"""
            <g id="wall-{look.Name}-{width + 20}" data-frame="{width} 560" data-area="0 0 {width} 560" data-density="1">
            <path d="M0 0H{width}V560H0Z" fill="{look.Wall}"/>
            <path d="{planks}" fill="#FFFFFF" opacity="0.08"/>
            <path d="M0 0H{width}V70H0Z" fill="{Ink}" opacity="0.2"/>
            </g>
            """;
    }

    private static string Shadow => """
        <g id="stall-shadow" data-frame="460 52" data-density="0.5">
        <ellipse cx="230" cy="26" rx="230" ry="26" fill="url(#g-shadow)"/>
        </g>
        """;

    private static string Post => $"""
        <g id="stall-post" data-frame="18 560" data-stretch="2 10 14 540" data-density="1.5">
        <rect width="18" height="560" rx="4" fill="#C98850" stroke="{Ink}" stroke-width="4"/>
        <path d="M12 2H16V558H12Z" fill="{Shade}" opacity="0.2"/>
        </g>
        """;

    /// <summary>
    /// The table top spans all 120 units and the body only 9 to 111. MakeLook starts the counter 9
    /// units left of the stall and makes it 18 wider to allow for this projection.
    /// </summary>
    private static string Counter => $"""
        <g id="stall-counter" data-frame="120 96" data-stretch="50 0 20 96">
        <path d="M9 12H111V88A8 8 0 0 1 103 96H17A8 8 0 0 1 9 88Z" fill="url(#g-wood)"/>
        <path d="M11 48H109M11 72H109" stroke="#A9623A" stroke-width="3"/>
        <path d="M9 12H111V34H9Z" fill="{Shade}" opacity="0.2"/>
        <path d="M9 12V88A8 8 0 0 0 17 96H103A8 8 0 0 0 111 88V12" fill="none" stroke="{Ink}" stroke-width="5"/>
        <rect width="120" height="24" rx="9" fill="#EDB877"/>
        <path d="M8 18H112V22H8Z" fill="{Shade}" opacity="0.2"/>
        <path d="M12 8H108" stroke="#FFFFFF" stroke-width="3.5" opacity="0.6"/>
        <rect width="120" height="24" rx="9" fill="none" stroke="{Ink}" stroke-width="5"/>
        </g>
        """;

    /// <summary>Awning as wide as the stall; its scallops hang over the edge.</summary>
    private static string Awning(StallLook look, int width)
    {
        const float height = 70, overhang = 11, narrowing = 7;
        // Whole division makes the number of strips odd, so that the coloured even strips fall on
        // both ends. Width 400 gives 6, then 6 + 1 = 7; width 298 gives 5, rounded down to 4, then
        // 5.
        var count = width / 58 / 2 * 2 + 1;
        // A strip is wider at the hem than at the top, which spreads the cloth. For width 400 and
        // 7 strips, that is 386 / 7, about 55.1, against 422 / 7, about 60.3.
        var (top, hem) = ((width - 2 * narrowing) / count, (width + 2 * overhang) / count);
        var scallop = $"A{hem / 2} 26 0 0 1 ";
        // The arcs run from right to left, from width + 11 to -11, as the outline arrives at the
        // right end of the hem. In this direction the sweep flag 1 makes them bulge downwards, 26
        // units below the hem.
        var scallops = string.Concat(Enumerable.Range(0, (int)count)
            .Select(i => $"{scallop}{width + overhang - (i + 1) * hem} {height}"));
        var outline = $"M{narrowing} 0H{width - narrowing}L{width + overhang} {height}{scallops}Z";
        // Stripes run 40 units past the hem, further than the 26 of the scallops, and the clip
        // path cuts them to the curved edge.
        var stripes = string.Concat(Enumerable.Range(0, (int)count).Where(i => i % 2 == 0).Select(i => $"""
            <path d="M{narrowing + i * top} 0h{top}L{(i + 1) * hem - overhang} {height}v40h{-hem}v-40Z"
                  fill="{look.Stripe}"/>
            """));
        return $"""
            <g id="awning-{look.Name}-{width}" data-frame="{width} {height}">
            <clipPath id="cloth-{look.Name}-{width}"><path d="{outline}"/></clipPath>
            <path d="{outline}" fill="{Ink}" opacity="0.2" transform="translate(2 12)"/>
            <path d="{outline}" fill="#FFF6E3"/>
            <g clip-path="url(#cloth-{look.Name}-{width})">
            {stripes}
            <path d="M{-overhang} 68H{width + overhang}V118H{-overhang}Z" fill="{Shade}" opacity="0.16"/>
            <path d="M{narrowing + 12} 10H{width - narrowing - 12}" stroke="#FFFFFF" stroke-width="5" opacity="0.45"/>
            </g>
            <path d="{outline}" fill="none" stroke="{Ink}" stroke-width="5"/>
            </g>
            """;
    }

    /// <summary>Round seal with a wavy edge.</summary>
    private static string Seal
    {
        get
        {
            const int waves = 18;
            const float radius = 47;
            // Arcs end every 20 degrees, the last at the starting point (99, 52). Their ends lie
            // about 16.3 apart, less than the diameter of 18, so the radius of 9 holds, and the
            // bulges reach about 51.5 from the centre, within the frame's 52.
            var edge = string.Concat(Enumerable.Range(1, waves).Select(i =>
            {
                var (y, x) = MathF.SinCos(MathF.Tau * i / waves);
                return $"A9 9 0 0 1 {52 + x * radius} {52 + y * radius}";
            }));
            return $"""
                <g id="shop-seal" data-frame="104 104">
                <path d="M{52 + radius} 52{edge}Z" fill="{Ink}" opacity="0.2" transform="translate(1 6)"/>
                <path d="M{52 + radius} 52{edge}Z" fill="url(#b-danger)" stroke="{Ink}" stroke-width="4"/>
                <circle cx="52" cy="52" r="38" fill="none" stroke="#FFFFFF" stroke-width="2.4" opacity="0.7"/>
                </g>
                """;
        }
    }

    /// <summary>
    /// The lip is the same shape as the face but 6 units lower, so only its bottom edge shows. A
    /// card must not be named glow, because card-glow is already the id of a gradient.
    /// </summary>
    private static string Card(string name, string light, string dark, string lip) => $"""
        <linearGradient id="card-{name}" x2="0" y2="1"><stop offset="0" stop-color="{light}"/>
        <stop offset="1" stop-color="{dark}"/></linearGradient>
        <g id="shop-card-{name}" data-frame="64 64" data-stretch="28 24 8 10">
        <rect x="2" y="10" width="64" height="64" rx="22" fill="{Ink}" opacity="0.16"/>
        <rect y="6" width="64" height="64" rx="22" fill="{lip}" stroke="{Ink}" stroke-width="4"/>
        <rect width="64" height="64" rx="22" fill="url(#card-{name})" stroke="{Ink}" stroke-width="4"/>
        </g>
        """;

    /// <summary>Rays behind goods, short enough to stay within any card.</summary>
    private static string Rays(string name, string colour, float opacity)
    {
        const int count = 12;
        const float reach = 150;
        var rays = string.Concat(Enumerable.Range(0, count).Select(i =>
        {
            // SinCos returns the sine first, hence y before x. A quarter step to either side makes
            // a ray 15 degrees wide with a gap as wide: the first runs from -7.5 to 7.5 degrees.
            var (y1, x1) = MathF.SinCos(MathF.Tau * (i - 0.25f) / count);
            var (y2, x2) = MathF.SinCos(MathF.Tau * (i + 0.25f) / count);
            return $"M0 0L{x1 * reach} {y1 * reach}L{x2 * reach} {y2 * reach}Z";
        }));
        return $"""
            <radialGradient id="rays-{name}" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="{reach}">
            <stop offset="0.4" stop-color="{colour}" stop-opacity="{opacity}"/>
            <stop offset="1" stop-color="{colour}" stop-opacity="0"/></radialGradient>
            <g id="shop-rays-{name}" data-density="1">
            <path d="{rays}" fill="url(#rays-{name})"/>
            <circle r="100" fill="url(#card-glow)"/>
            </g>
            """;
    }
}

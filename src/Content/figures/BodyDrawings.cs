/*
 * Composes SVG text for the parts of each person, from fixed outlines and the colours and sizes in
 * a BodyLook. Write runs DrawParts for each person, which collects Part records from the methods
 * for heads, faces, hands and limbs and wraps each in a group with an id. Those methods share
 * small helpers that return path or ellipse markup, and Volume, which clips inner details to a
 * silhouette. Coordinates are drawing pixels with y pointing down, so a head extends to negative y
 * and a limb to positive y.
 */
namespace Marrowick.Content;

/// <summary>
/// Draws the parts that all people share: heads, faces, hands and plain limbs. The origin of each part is its joint,
/// and data attributes name the joints of its children.
/// </summary>
internal static class BodyDrawings
{
    /// <summary>
    /// CloseUp has its own copy of this colour and, outside the mouth, thins only lines that match
    /// it. Both must change together, or contours stay thick in close-ups.
    /// </summary>
    private const string Ink = "#4A2540";

    /// <summary>
    /// The outline must stay closed, because Volume uses it as fill, clip and contour. The neck
    /// joint is near the bottom, at y 0, and the crown at y -94.
    /// </summary>
    private const string Head =
        "M-40 -50C-42 -82 -22 -94 2 -94C28 -94 44 -80 44 -52C46 -34 40 -17 28 -7"
        + "C18 1 0 2 -10 -3C-29 -10 -39 -28 -40 -50Z";

    /// <summary>
    /// The nose bulges to about x 50, so the side view looks to the right.
    /// </summary>
    private const string Profile =
        "M-38 -50C-40 -80 -20 -94 4 -94C27 -94 41 -80 42 -60C42 -54 40 -51 41.5 -47C46 -43 51 -39 49.5 -35.5"
        + "C48 -32 44 -32.5 43 -31C44.5 -27 44.5 -24 43 -21C43 -10 36 -2 22 0C8 2 -2 2 -9 -3C-28 -10 -37 -28 -38 -50Z";

    private const string Laugh = "M-13 -6C-4 -3 5 -3 13 -7C13 6 6 9 0 9C-7 9 -13 4 -13 -6Z";
    private const string Speak = "M-6.6 0C-6.6 -5 6.6 -5.6 6.6 -0.4C6.6 5 3.6 7.4 0 7.4C-3.8 7.4 -6.6 5 -6.6 0Z";
    private const string LaughInProfile = "M-10 -4C-4 -2 1 -3 6 -6C6.6 3 3 9 -2 9C-7 8 -10 3 -10 -4Z";

    /// <summary>
    /// Lashes are in coordinates of the face, not of the eye, and must follow when an eye moves.
    /// The near eye is centred at x -9 with half-width 7, so its lash starts at -16, on the outer
    /// edge.
    /// </summary>
    private const string NearLash = "M-16 -46L-20.5 -50";
    private const string FarLash = "M32.2 -46L36 -50";
    private const string LashInProfile = "M21.6 -46L17 -50";

    private static readonly (float X, float Y)[] s_Freckles =
        [(-27, -31), (-20, -34), (-14, -29), (-23, -26), (31, -33), (37, -30), (32, -27)];

    private static readonly (float X, float Y)[] s_FrecklesInProfile = [(21, -31), (27, -33), (32, -30), (25, -26)];

    /// <summary>Returns the parts of all given people as one SVG document.</summary>
    public static string Write(params IEnumerable<BodyLook> people) => $"""
        <svg xmlns="http://www.w3.org/2000/svg">
        {string.Concat(people.SelectMany(DrawParts))}</svg>
        """;

    private static IEnumerable<string> DrawParts(BodyLook look)
    {
        // The sequences are lazy: nothing is drawn until Write concatenates the strings.
        var parts = DrawHead(look).Concat(DrawFace(look)).Concat(DrawHands(look.Skin));
        parts = parts.Append(new Part("shadow", """<ellipse cx="5" rx="58" ry="16" fill="url(#g-shadow)"/>"""));
        // A missing arm or leg adds no parts, so the ids of hand-drawn limbs stay free.
        if (look.Arm is { } arm)
            parts = parts.Concat(DrawArm(arm));
        if (look.Leg is { } leg)
            parts = parts.Concat(DrawLeg(leg));
        // The id starts with the person's name and a hyphen, which Colouring looks for when it
        // picks the drawings to repaint. CloseUp also checks the ends of names, such as "-lips"
        // and "-side", so renaming a part can change how it is processed.
        return parts.Select(part => $"""<g id="{look.Name}-{part.Name}" {part.Joints}>{part.Shapes}</g>""" + "\n");
    }

    private static IEnumerable<Part> DrawHead(BodyLook look)
    {
        var skin = look.Skin;
        // Ears are drawn before the head, which hides their inner half: this one spans x -47 to
        // -31, and the head begins near -40.
        var ear = $"""
            <ellipse cx="-39" cy="-40" rx="8" ry="10" fill="{skin.Fill}" stroke="{Ink}" stroke-width="4"/>
            """;
        const string glint = """<ellipse cx="-18" cy="-72" rx="16" ry="8" fill="#FFFFFF" opacity="0.26"/>""";
        // The shade reaches far outside the head, to x 60 and y 20. Volume cuts it off at the
        // outline.
        var shade = $"""<path d="M50 -70C40 -30 20 -12 -20 -8L0 20H60Z" fill="{skin.Shade}" opacity="0.5"/>""";
        yield return new Part("head", $"""
            {ear}
            <path d="M-42 -42C-38 -46 -36 -40 -39 -36" fill="none" stroke="{skin.Shade}" stroke-width="2.6"/>
            {Volume(Head, skin.Fill, shade + glint)}
            """);
        // Seen from behind, the head shows both ears and has no highlight.
        yield return new Part("head-b", $"""
            <ellipse cx="39" cy="-40" rx="7" ry="10" fill="{skin.Fill}" stroke="{Ink}" stroke-width="4"/>
            {ear}
            {Volume(Head, skin.Fill, shade)}
            """);
        yield return new Part("head-side", Volume(Profile, skin.Fill, $"""
            <path d="M60 -50C40 -24 20 -10 -24 -8L0 20H60Z" fill="{skin.Shade}" opacity="0.5"/>
            <ellipse cx="16" cy="-76" rx="14" ry="7" fill="#FFFFFF" opacity="0.26"/>
            """));
    }

    /// <summary>Features that show a mood have joints of their own, so that they can change gradually.</summary>
    private static IEnumerable<Part> DrawFace(BodyLook look)
    {
        var skin = look.Skin;
        yield return new Part("face", $"""
            {Cheek(skin, -21, -26, 8.5f)}{Cheek(skin, 34, -27, 6.5f)}{Freckles(look, s_Freckles)}
            {Eye(look, -9, 1, NearLash)}{Eye(look, 27, 0.86f, FarLash)}
            <path d="M11 -35C17 -31 16 -27 10 -27" fill="none" stroke="{skin.Shade}" stroke-width="3.6"/>
            """);
        yield return new Part("face-side", $"""
            {Cheek(skin, 27, -26, 7.5f)}{Freckles(look, s_FrecklesInProfile)}
            {Eye(look, 27, 0.86f, LashInProfile)}
            """);
        // Position, width and lash must equal those of the open eyes in the two faces above,
        // because a lid only hides an eye that lies exactly beneath it.
        yield return new Part("shut", Lid(look, -9, 1, NearLash) + Lid(look, 27, 0.86f, FarLash));
        yield return new Part("shut-side", Lid(look, 27, 0.86f, LashInProfile));
        // Centred on its own origin, since Figure turns and moves each brow about its joint.
        yield return new Part("brow", Line("M-8.5 1.5Q0 -5 8.5 0", look.Brows, look.BrowWidth));
        // The skin patch hangs down from y 0. Figure scales the lid vertically by the strength of
        // the frown, so at 0 it vanishes and at 1 its slanted lower edge reaches full depth.
        yield return new Part("frown", $"""
            <path d="M-10 0H10V10L-10 4Z" fill="{skin.Fill}"/>{Line("M-8.5 4.4L8.5 9.4", Ink, 3.6f)}
            """);
        // Only the middle of the mouth, 4.4 wide. The corners are separate parts that turn with
        // the smile.
        yield return new Part("lips", Line("M-2.2 0H2.2", look.Lips, 3.8f));
        yield return new Part("lips-side", Line("M-1 0H4.6", look.Lips, 3.8f));
        yield return new Part("corner", Line("M0 0H3.2", look.Lips, 3.8f));
        // Teeth and tongue are larger than what is seen. The tongue spans y 5 to 15 but the mouth
        // ends at 9, so the clip leaves just its top, and the contour drawn last covers the cut
        // edges.
        yield return new Part("laugh", $"""
            <path d="{Laugh}" fill="#8E2338"/><clipPath id="c"><path d="{Laugh}"/></clipPath>
            <g clip-path="url(#c)"><rect x="-14" y="-8" width="30" height="6" rx="2" fill="#FFFFFF"/>
            <ellipse cx="1" cy="10" rx="8" ry="5" fill="#FF8A80"/></g>{Line(Laugh, Ink, 3.4f)}
            """);
        yield return new Part("speak", $"""
            <path d="{Speak}" fill="#8E2338"/><clipPath id="c"><path d="{Speak}"/></clipPath>
            <g clip-path="url(#c)"><ellipse cx="0" cy="8" rx="6" ry="4.4" fill="#FF8A80"/></g>{Line(Speak, Ink, 3.4f)}
            """);
        yield return new Part("laugh-side", $"""
            <path d="{LaughInProfile}" fill="#8E2338" stroke="{Ink}" stroke-width="3.4"/>
            <path d="M-6 -2.2C-2 -1.8 2 -2.6 4.6 -3.8L4.4 -0.4C1 0.8 -3 0.8 -5.2 0Z" fill="#FFFFFF"/>
            """);
    }

    private static IEnumerable<Part> DrawHands(Skin skin)
    {
        // Fills reach above the wrist while the contours stay open there, so no line separates
        // hand and sleeve. The thumb is painted over the palm and is open on that side for the
        // same reason.
        yield return new Part("hand", $"""
            <path d="M-6.5 -2C-11 4 -11 13 -5.5 16.4C-1 19 5 17.6 7 13C8.4 8 8 2 6.5 -2Z" fill="{skin.Fill}"/>
            {Line("M-7 0C-11 5 -11 13 -5.5 16.4C-1 19 5 17.6 7 13", Ink, 4)}
            <path d="M4 -1C9 -2.4 14.6 1.4 15.4 7C15.8 11.4 11 12.4 9.2 8.8C8 6.4 6 6.2 4.4 6.6Z" fill="{skin.Fill}"/>
            {Line("M6.6 -1.2C11 -1.2 14.8 2.4 15.4 7C15.8 11.4 11 12.4 9.2 8.8C8.4 7.2 7.4 6.6 6.4 6.4", Ink, 3.6f)}
            """);
        // Has no thumb: Figure shows that part in another slot whenever it shows this hand.
        yield return new Part("hand-hold", $"""
            <path d="M-6.5 -2C-11 4 -10 12 -6 16C-2 21 6 23 11 21C15 19 14.4 14.6 11 14C8 13.4 7 12 7.4 9L6.5 -2Z"
                  fill="{skin.Fill}"/>
            {Line("M-7 0C-11 5 -10 12 -6 16C-2 21 6 23 11 21C15 19 14.4 14.6 11 14C8.4 13.6 7.4 12.4 7.4 9", Ink, 4)}
            {Line("M1 17.4C3 16.6 4.4 15.4 5 13.6", Ink, 2.8f)}
            """);
        yield return new Part("thumb", $"""
            <path d="M1 1C4 -3 11 -3.4 15.6 0.4C19.4 3.8 17 9 12.6 7.8C9 6.8 7 7.4 5 9Z" fill="{skin.Fill}"/>
            {Line("M3 -0.6C7 -3.4 12 -2.6 15.6 0.4C19.4 3.8 17 9 12.6 7.8C9.6 7 7.8 7.2 6 8.4", Ink, 3.6f)}
            """);
    }

    private static IEnumerable<Part> DrawArm(Limb arm)
    {
        // The width is the radius at the elbow, so the cuff is wider than the narrowed wrist. For
        // length 100 and radius 10, the elbow is at 52, the wrist 48 further, and the cuff 21.2
        // wide. The hand's joint lies 3 below the wrist, inside the cuff.
        var (elbow, wrist, width) = (arm.Length * 0.52f, arm.Length * 0.48f, arm.Radius * 0.92f);
        yield return UpperLimb("arm-upper", arm, elbow, "elbow");
        yield return new Part("arm-lower", $"""
            {LowerLimb(arm, wrist)}
            <rect x="{-width - 1.4f}" y="{wrist - 2}" width="{2 * width + 2.8f}" height="10" rx="4"
                  fill="{arm.End}" stroke="{Ink}" stroke-width="3.4"/>
            """, $"""data-wrist="0 {wrist + 3}" """);
    }

    private static IEnumerable<Part> DrawLeg(Limb leg)
    {
        // The 9 pixels taken off make room for the shoe, whose outline ends 9 below the ankle. For
        // length 100, the knee is at 45, the ankle 46 further, and the shoe ends at 100. Heel and
        // toe are marked at 11 below the ankle, which adds half of the contour's width of 4.
        var (knee, ankle) = (leg.Length * 0.45f, leg.Length * 0.55f - 9);
        const string Shoe = "M-11 5C-12 -6 -6 -8 1 -7C8 -7 9 -2 16 -1C23 1 24 9 20 9H-9C-11 9 -11 7 -11 5Z";
        yield return UpperLimb("leg-upper", leg, knee, "knee");
        yield return new Part("leg-lower", $"""
            {LowerLimb(leg, ankle)}
            <g transform="translate(0 {ankle})">
            {Volume(Shoe, leg.End, """<rect x="-14" y="5" width="40" height="6" fill="#FFF6E3" opacity="0.85"/>""")}
            </g>
            """, $"""data-heel="-10 {ankle + 11}" data-toe="20 {ankle + 11}" """);
    }

    private static Part UpperLimb(string name, Limb limb, float length, string joint)
    {
        // The limb narrows to 92% and ends in a half circle around the next joint, so the lower
        // half can turn there without leaving a gap.
        var (top, end) = (limb.Radius, limb.Radius * 0.92f);
        var shape = $"M{-top} 0A{top} {top} 0 0 1 {top} 0L{end} {length}A{end} {end} 0 0 1 {-end} {length}Z";
        return new Part(name, Volume(shape, limb.Cloth, Shade(top * 0.28f, -14, top * 2, length + 14)),
            $"""data-{joint}="0 {length}" """);
    }

    /// <summary>
    /// The contour is open at the joint, whose round end is slightly smaller than the one that it covers.
    /// </summary>
    private static string LowerLimb(Limb limb, float length)
    {
        // Starts with the radius at which UpperLimb ends. For radius 10 that is 9.2. The cap of 7
        // stays inside the upper contour, whose inner edge is at 7.2. The shade is not clipped
        // here, so its right edge stops 1 short of the narrow end.
        var top = limb.Radius * 0.92f;
        var (cap, end) = (top - 2.2f, top * 0.92f);
        var sides = $"M{-top} 2L{-end} {length}A{end} {end} 0 0 0 {end} {length}L{top} 2";
        return $"""
            <path fill="{limb.Cloth}" d="M{-cap} 0A{cap} {cap} 0 0 1 {cap} 0
                  L{top} 2L{end} {length}A{end} {end} 0 0 1 {-end} {length}L{-top} 2Z"/>
            {Shade(top * 0.3f, -1, end - 1, length)}{Line(sides, Ink, 4)}
            """;
    }

    /// <summary>
    /// Right and bottom are coordinates, not a width and height.
    /// </summary>
    private static string Shade(float left, float top, float right, float bottom) =>
        $"""<path d="M{left} {top}H{right}V{bottom}H{left}Z" fill="#7A3B5E" opacity="0.18"/>""";

    private static string Cheek(Skin skin, float x, float y, float width) =>
        $"""<ellipse cx="{x}" cy="{y}" rx="{width}" ry="5.4" fill="{skin.Cheek}" opacity="0.45"/>""";

    private static string Freckles(BodyLook look, (float X, float Y)[] places) => look.HasFreckles
        ? string.Concat(places.Select(place =>
            $"""<ellipse cx="{place.X}" cy="{place.Y}" rx="1.9" ry="1.8" fill="#C8713F"/>"""))
        : "";

    /// <summary>
    /// The scale narrows the eye but not its lash, which is outside the group. At 0.86 the
    /// half-width is 6.02 instead of 7.
    /// </summary>
    private static string Eye(BodyLook look, float x, float width, string lash) => $"""
        <g transform="translate({x} -42) scale({width} 1)">
        <ellipse rx="7" ry="9.6" fill="{Ink}"/><ellipse cx="0.4" cy="4.2" rx="4.6" ry="4" fill="{look.Eyes}"/>
        <ellipse cx="-2.2" cy="-4" rx="2.9" ry="3.2" fill="#FFFFFF"/>
        <ellipse cx="2.6" cy="4" rx="1.5" ry="1.5" fill="#FFFFFF" opacity="0.8"/>
        </g>{(look.HasLashes ? Line(lash, Ink, 3.4f) : "")}
        """;

    /// <summary>Lid that covers an open eye. Its lash moves with it.</summary>
    private static string Lid(BodyLook look, float x, float width, string lash) => $"""
        {(look.HasLashes ? Line(lash, look.Skin.Fill, 5.4f) : "")}
        <g transform="translate({x} -42) scale({width} 1)">
        <ellipse rx="7.8" ry="10.4" fill="{look.Skin.Fill}"/>{Line("M-7.6 1Q0 7.4 7.6 1", Ink, 3.8f)}
        </g>
        {(look.HasLashes ? $"""<g transform="translate(0 5.5)">{Line(lash, Ink, 3.4f)}</g>""" : "")}
        """;

    /// <summary>Silhouette, inner details, and the contour on top.</summary>
    private static string Volume(string silhouette, string paint, string inside) => $"""
        <path d="{silhouette}" fill="{paint}"/><clipPath id="c"><path d="{silhouette}"/></clipPath>
        <g clip-path="url(#c)">{inside}</g>{Line(silhouette, Ink, 4)}
        """;

    /// <summary>
    /// Close-ups multiply contour widths up to 5.5 by 0.52, so 4 becomes 2.08, but take 2.2 off
    /// wider ones.
    /// </summary>
    private static string Line(string way, string colour, float width) =>
        $"""<path d="{way}" fill="none" stroke="{colour}" stroke-width="{width}"/>""";

    /// <summary>
    /// Shapes and Joints are raw markup, inserted without escaping. Joints holds whole attributes
    /// and stays empty for parts without child joints.
    /// </summary>
    private sealed record Part(string Name, string Shapes, string Joints = "");
}

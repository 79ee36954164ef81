/*
 * Maps points of the flat square to a floor bounded by four cubic curves, and back.
 * ConvertLocalPoint turns a point into shares u (left to right) and v (front to back), blends the
 * edges into a position and derives scale, depth and upward direction. UnconvertLocalPoint has no
 * formula of its own but calls ConvertLocalPoint repeatedly until the result fits. Both rely on
 * values cached by Derive, which runs on creation and whenever an upward point is set. Code that
 * sets corners, half extent or scale anchor must therefore set an upward point afterwards for the
 * cached values to follow.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Floor between four curved edges, which may be narrower at the back. The flat floor is a square around the origin.
/// Heights range from 0 at the front edge to 1 at the back edge.
/// </summary>
public sealed class CurvedCoordSystem : ACoordSystem
{
    /// <summary>Length below which a vector has no direction.</summary>
    private const float MinVectorLength = 1e-5f;

    // Corners, clockwise from the top left.
    [Authored] private Vector3 m_Pt1;
    [Authored] private Vector3 m_Pt2;
    [Authored] private Vector3 m_Pt3;
    [Authored] private Vector3 m_Pt4;

    // Two control points per edge, in the order top, right, bottom, left.
    [Authored] private Vector3 m_Cpt1;
    [Authored] private Vector3 m_Cpt2;
    [Authored] private Vector3 m_Cpt3;
    [Authored] private Vector3 m_Cpt4;
    [Authored] private Vector3 m_Cpt5;
    [Authored] private Vector3 m_Cpt6;
    [Authored] private Vector3 m_Cpt7;
    [Authored] private Vector3 m_Cpt8;

    // Upward directions at the corners.
    [Authored] private Vector3 m_UpVectorPt1;
    [Authored] private Vector3 m_UpVectorPt2;
    [Authored] private Vector3 m_UpVectorPt3;
    [Authored] private Vector3 m_UpVectorPt4;

    /// <summary>
    /// With 16, the floor runs from -16 to 16 on each axis. Neither component may be 0, as Derive
    /// divides by both.
    /// </summary>
    [Authored] private Vector2 m_CoordSysHalfExtent = new(16, 16);
    [Authored] private Vector2 m_UnitScaleAnchorPt = new(0.5f, 0);
    [Authored] private float m_SecondFloorNormalizedY = -1;
    [Authored] private float m_SecondFloorScaleMultiplier = 0.9f;
    [Authored] private float m_DepthRange = 10;

    /// <summary>
    /// Unit directions from each corner to its upward point, cached by Derive. The authored values
    /// are points in the same space as the corners, so moving a corner alone also changes the
    /// direction that Derive finds.
    /// </summary>
    private Vector2 m_UpVector1;
    private Vector2 m_UpVector2;
    private Vector2 m_UpVector3;
    private Vector2 m_UpVector4;
    private Vector2 m_DivByCoordSysHalfExtentMultiplier;

    public Vector3 Pt1
    {
        get => m_Pt1;
        set => m_Pt1 = OnFloor(value);
    }

    public Vector3 Pt2
    {
        get => m_Pt2;
        set => m_Pt2 = OnFloor(value);
    }

    public Vector3 Pt3
    {
        get => m_Pt3;
        set => m_Pt3 = OnFloor(value);
    }

    public Vector3 Pt4
    {
        get => m_Pt4;
        set => m_Pt4 = OnFloor(value);
    }

    public Vector3 CPt1
    {
        get => m_Cpt1;
        set => m_Cpt1 = OnFloor(value);
    }

    public Vector3 CPt2
    {
        get => m_Cpt2;
        set => m_Cpt2 = OnFloor(value);
    }

    public Vector3 CPt3
    {
        get => m_Cpt3;
        set => m_Cpt3 = OnFloor(value);
    }

    public Vector3 CPt4
    {
        get => m_Cpt4;
        set => m_Cpt4 = OnFloor(value);
    }

    public Vector3 CPt5
    {
        get => m_Cpt5;
        set => m_Cpt5 = OnFloor(value);
    }

    public Vector3 CPt6
    {
        get => m_Cpt6;
        set => m_Cpt6 = OnFloor(value);
    }

    public Vector3 CPt7
    {
        get => m_Cpt7;
        set => m_Cpt7 = OnFloor(value);
    }

    public Vector3 CPt8
    {
        get => m_Cpt8;
        set => m_Cpt8 = OnFloor(value);
    }

    public Vector3 UpVectorPt1
    {
        get => m_UpVectorPt1;
        set => SetUpVector(ref m_UpVectorPt1, value);
    }

    public Vector3 UpVectorPt2
    {
        get => m_UpVectorPt2;
        set => SetUpVector(ref m_UpVectorPt2, value);
    }

    public Vector3 UpVectorPt3
    {
        get => m_UpVectorPt3;
        set => SetUpVector(ref m_UpVectorPt3, value);
    }

    public Vector3 UpVectorPt4
    {
        get => m_UpVectorPt4;
        set => SetUpVector(ref m_UpVectorPt4, value);
    }

    public Vector2 CoordSysHalfExtent
    {
        get => m_CoordSysHalfExtent;
        set => m_CoordSysHalfExtent = value;
    }

    /// <summary>
    /// Point at which objects have their original scale, relative to the left and front edges (0 to 1).
    /// </summary>
    public Vector2 UnitScaleAnchorPt
    {
        get => m_UnitScaleAnchorPt;
        set => m_UnitScaleAnchorPt = value;
    }

    /// <summary>Start of the upper floor; negative for none.</summary>
    public float SecondFloorNormalizedY
    {
        get => m_SecondFloorNormalizedY;
        set => m_SecondFloorNormalizedY = value;
    }

    public float SecondFloorScaleMultiplier
    {
        get => m_SecondFloorScaleMultiplier;
        set => m_SecondFloorScaleMultiplier = value;
    }

    public float DepthRange
    {
        get => m_DepthRange;
        set => m_DepthRange = value;
    }

    /// <summary>
    /// The four scales are edge lengths relative to the floor's width or depth at the anchor. They
    /// stay 1 until Derive has run.
    /// </summary>
    public float ScaleTop { get; private set; } = 1;

    public float ScaleBottom { get; private set; } = 1;

    public float ScaleLeft { get; private set; } = 1;

    public float ScaleRight { get; private set; } = 1;

    /// <summary>Returns the depth, which starts again at the front for each floor.</summary>
    public static float ConvertNormalizedYToDepth(float normalizedY, float secondFloorNormalizedY, float depthRange) =>
        depthRange * FromFloor(normalizedY, secondFloorNormalizedY);

    public override ConvertResult ConvertLocalPoint(Vector3 localPos2d, float height)
    {
        // With a half extent of 16, X = -16 gives u = 0, X = 0 gives 0.5 and X = 24 gives 1.25.
        var (u, v) = ((localPos2d.X * m_DivByCoordSysHalfExtentMultiplier.X + 1) / 2,
            (localPos2d.Y * m_DivByCoordSysHalfExtentMultiplier.Y + 1) / 2);
        // The clamped shares weight directions, scales and edge bends, so these stop changing
        // outside the square. The raw shares still move the position, so points beyond an edge do
        // not collapse onto it.
        var (inU, inV) = (Clamp01(u), Clamp01(v));
        // Opposite edges must be sampled in the same direction. Control points are stored
        // clockwise, so the bottom and left edges start from Pt4, and the bottom and right ones
        // take their control points in reverse order.
        var (top, bottom) = (Sample(m_Pt1, m_Pt2, m_Cpt1, m_Cpt2, u), Sample(m_Pt4, m_Pt3, m_Cpt6, m_Cpt5, u));
        var (left, right) = (Sample(m_Pt4, m_Pt1, m_Cpt7, m_Cpt8, v), Sample(m_Pt3, m_Pt2, m_Cpt4, m_Cpt3, v));
        var (topChord, bottomChord) = (Between(m_Pt1, m_Pt2, inU), Between(m_Pt4, m_Pt3, inU));
        var (leftChord, rightChord) = (Between(m_Pt4, m_Pt1, inV), Between(m_Pt3, m_Pt2, inV));
        // Blends along the front edge (corners 4 and 3) and the back edge (1 and 2), then between
        // the two. Normalising again is needed because a blend of unit vectors is shorter than 1
        // unless they agree; height would otherwise shrink.
        var up = Normalise(Between(
            Between(m_UpVector4, m_UpVector3, inU), Between(m_UpVector1, m_UpVector2, inU), inV));

        // X comes from the side chords and Y from the front and back chords; then the distance of
        // each curve from its chord is added. Straight edges add nothing. At a corner both
        // distances are 0, so u = 0 and v = 1 give exactly Pt1.
        var place = new Vector2(
            Between(leftChord.X, rightChord.X, u), Between(bottomChord.Y, topChord.Y, v))
            + Between(left - leftChord, right - rightChord, inU)
            + Between(bottom - bottomChord, top - topChord, inV)
            + up * height;

        // A start of 0 counts as an upper floor that covers everything from the front; just a
        // negative one turns it off.
        var isUpstairs = m_SecondFloorNormalizedY >= 0 && v >= m_SecondFloorNormalizedY;
        // With the upper floor starting at 0.3, v = 0.9 gives 0.6 here, so the scale is blended
        // afresh from the front. The depth call below then takes off another 0.3, which gives a
        // depth of about 3 for a range of 10.
        var onFloor = FromFloor(v, m_SecondFloorNormalizedY);
        var scale = (isUpstairs ? m_SecondFloorScaleMultiplier : 1) * UniformScaleMultiplier
            * Between(ScaleLeft, ScaleRight, inU) * Between(ScaleBottom, ScaleTop, Clamp01(onFloor));
        // The start of the floor is subtracted twice. Existing scenes depend on this.
        var depth = ConvertNormalizedYToDepth(onFloor, m_SecondFloorNormalizedY, m_DepthRange);
        return new ConvertResult(new Vector3(place, depth), new Vector2(scale), up);
    }

    /// <summary>
    /// Approximates the point iteratively. Each iteration tries half a step, a full one and a double one, and keeps the
    /// best.
    /// </summary>
    public override Vector3 UnconvertLocalPoint(Vector3 localPos2d, float height, int numNumericalIterations)
    {
        // The first guess is the drawn point itself, which is also the result for zero iterations.
        // The height must be the one the point was drawn with.
        var target = localPos2d.AsVector2();
        var (guess, found) = (target, Draw(target));
        for (var i = 0; i < numNumericalIterations; i++)
        {
            // The error in the drawing is used as a step on the flat floor. If the floor were
            // drawn at half size, target 8 would start with guess 8 drawn at 4; the steps try 10,
            // 12 and 16, and 16 is drawn at 8 and wins.
            var rest = target - found;
            var (half, whole, two) = (guess + rest / 2, guess + rest, guess + rest * 2);
            var (atHalf, atWhole, atTwo) = (Draw(half), Draw(whole), Draw(two));
            var (halfError, wholeError, twoError) = (ErrorOf(atHalf), ErrorOf(atWhole), ErrorOf(atTwo));
            var error = Math.Min(halfError, wholeError);
            (guess, found) = halfError < wholeError ? (half, atHalf) : (whole, atWhole);
            // On a tie the longer step wins, here and between half and whole.
            if (twoError <= error)
                (guess, found, error) = (two, atTwo, twoError);
            // Errors are squared distances and float.Epsilon is the smallest positive float, so
            // this stops early just on a practically exact hit. Otherwise the iteration count is
            // the limit.
            if (error <= float.Epsilon)
                break;
        }
        return new Vector3(guess, 0);

        Vector2 Draw(Vector2 point) => ConvertLocalPoint(new Vector3(point, 0), height).position.AsVector2();

        float ErrorOf(Vector2 drawn) => Vector2.DistanceSquared(drawn, target);
    }

    /// <summary>
    /// Needed before the first conversion: until then the cached multiplier is zero, and each point
    /// would land at u = v = 0.5.
    /// </summary>
    protected override void Created() => Derive();

    /// <summary>
    /// Dropping Z keeps the edge lengths in Derive flat distances.
    /// </summary>
    private static Vector3 OnFloor(Vector3 point) => point with { Z = 0 };

    /// <summary>Returns 0 for NaN.</summary>
    private static float Clamp01(float value) => value > 0 ? Math.Min(value, 1) : 0;

    private static float Between(float from, float to, float share) => from + (to - from) * share;

    private static Vector2 Between(Vector2 from, Vector2 to, float share) => from + (to - from) * share;

    private static Vector2 Between(Vector3 from, Vector3 to, float share) =>
        Between(from.AsVector2(), to.AsVector2(), share);

    private static Vector2 Sample(Vector3 from, Vector3 to, Vector3 control1, Vector3 control2, float share) =>
        MathUtils.SampleCubicBezierCurvePt(
            from.AsVector2(), to.AsVector2(), control1.AsVector2(), control2.AsVector2(), share);

    /// <summary>
    /// A vector that is too short becomes zero instead of being divided by almost nothing. An
    /// upward point placed on its corner thus adds no direction to the blend.
    /// </summary>
    private static Vector2 Normalise(Vector2 vector) =>
        vector.Length() is > MinVectorLength and var length ? vector / length : Vector2.Zero;

    /// <summary>
    /// With a start of 0.6, 0.75 becomes 0.15 while 0.5 stays. A negative start is treated as 0 and
    /// changes nothing.
    /// </summary>
    private static float FromFloor(float normalizedY, float secondFloorNormalizedY) =>
        Math.Max(secondFloorNormalizedY, 0) is var start && normalizedY >= start ? normalizedY - start : normalizedY;

    /// <summary>
    /// The field is passed by reference so that the new point is stored before Derive reads it.
    /// </summary>
    private void SetUpVector(ref Vector3 point, Vector3 value)
    {
        point = OnFloor(value);
        Derive();
    }

    private void Derive()
    {
        m_UpVector1 = Normalise((m_UpVectorPt1 - m_Pt1).AsVector2());
        m_UpVector2 = Normalise((m_UpVectorPt2 - m_Pt2).AsVector2());
        m_UpVector3 = Normalise((m_UpVectorPt3 - m_Pt3).AsVector2());
        m_UpVector4 = Normalise((m_UpVectorPt4 - m_Pt4).AsVector2());
        m_DivByCoordSysHalfExtentMultiplier = Vector2.One / m_CoordSysHalfExtent;
        var (top, right) = (Vector3.Distance(m_Pt1, m_Pt2), Vector3.Distance(m_Pt2, m_Pt3));
        var (bottom, left) = (Vector3.Distance(m_Pt3, m_Pt4), Vector3.Distance(m_Pt4, m_Pt1));
        // Width is measured between front and back at the anchor's Y, depth between left and right
        // at its X. With a bottom of 20, a top of 10 and anchor Y = 0, the width is 20, so
        // ScaleBottom is 1 and ScaleTop 0.5. Blended at the anchor, the scales give 1 again.
        // Neither size may be 0, as the edges are divided by them.
        var width = Between(bottom, top, Clamp01(m_UnitScaleAnchorPt.Y));
        var height = Between(left, right, Clamp01(m_UnitScaleAnchorPt.X));
        (ScaleLeft, ScaleRight, ScaleTop, ScaleBottom) = (left / height, right / height, top / width, bottom / width);
    }
}

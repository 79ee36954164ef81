/*
 * Draws the curves of the path with a line renderer and shows or hides the pictures of its points.
 * ShowPath loads the waypoints and sets a flag, and while it is set, Frame redraws the path, so
 * that moved points show at once. The drawing methods differ only in the function they pass to
 * Draw, which samples it at even steps. ClearPath empties the line but leaves the waypoints
 * loaded.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Display of the path, for authoring.</summary>
public sealed partial class CurvePathManager
{
    private const int INTERPOLATE_COUNT = 10;

    public LineRenderer? lineRenderer;

    public SortingLayer layerOrder;

    private bool m_IsPathShown;

    public void ShowPath()
    {
        // The result can be ignored, as Frame checks for curves itself and also draws a path that
        // is loaded later.
        LoadWayPoints();
        InitLineRenderer();
        m_IsPathShown = true;
        SetWayPointMarkerVisibility(true);
    }

    public void InitLineRenderer()
    {
        if (lineRenderer != null)
            lineRenderer.SortingLayer = layerOrder;
    }

    public void ClearPath()
    {
        m_IsPathShown = false;
        // With 0 points the function is not called, and the line becomes empty.
        Draw(0, static _ => default);
        SetWayPointMarkerVisibility(false);
    }

    public void SetWayPointMarkerVisibility(bool visible)
    {
        foreach (var marker in m_WayPoints.SelectMany(point => new[] { point.wayPt, point.ctrlPt1, point.ctrlPt2 }))
        {
            // The first waypoint has no control points, so null markers are normal. Only the
            // picture is switched, because the transforms still define the path.
            var picture = marker == null ? null : marker.GetComponent<SpriteRenderer>();
            if (picture != null)
                picture.IsEnabled = visible;
        }
    }

    /// <summary>
    /// Needs at least one curve, which Frame ensures. Three curves give 31 points with t from 0 to
    /// 3; the extra point is the end of the path, which GetCurrentWayPoint treats as position 1 on
    /// the last curve.
    /// </summary>
    public void DrawAllCurves() =>
        Draw(INTERPOLATE_COUNT * GetPathCount() + 1, t => GetCurrentPosition(t, out _));

    /// <summary>Draws the first curve as a straight line.</summary>
    public void DrawLinearCurve() => Draw(
        INTERPOLATE_COUNT + 1, t => CalculateLinearBezierPoint(t, m_WayPoints[0].wayPt.Position, m_WayPoints[1].wayPt.Position));

    /// <summary>Draws the first curve as a quadratic one, using its first control point only.</summary>
    public void DrawQuadraticCurve() => Draw(
        INTERPOLATE_COUNT + 1,
        t => CalculateQuadraticBezierPoint(
            t, m_WayPoints[0].wayPt.Position, m_WayPoints[1].ctrlPt1!.Position, m_WayPoints[1].wayPt.Position));

    /// <summary>
    /// Draws the first curve only. If there are more, t = 1 falls on the start of the second, which
    /// is the same point.
    /// </summary>
    public void DrawCubicCurve() => Draw(INTERPOLATE_COUNT + 1, t => GetCurrentPosition(t, out _));

    protected override void Frame()
    {
        if (m_IsPathShown && GetPathCount() > 0)
            DrawAllCurves();
    }

    /// <summary>
    /// Point i gets t = i / 10, so point 25 lies in the middle of the third curve. World positions
    /// are converted to the local space of the line renderer.
    /// </summary>
    private void Draw(int points, Func<float, Vector3> pointAt)
    {
        if (lineRenderer != null)
            lineRenderer.Points =
            [
                .. Enumerable.Range(0, points)
                    .Select(i => lineRenderer.Transform.FromWorld(pointAt(i / (float)INTERPOLATE_COUNT))),
            ];
    }
}

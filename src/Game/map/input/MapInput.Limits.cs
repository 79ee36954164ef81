/*
 * Keeps the camera within the limits on top of a stack and eases the zoom when they change.
 * Pushing and popping go through OnLimitsChanged, which tells subscribers and then starts or
 * cancels an automatic zoom; StepZoomAutoAdjust advances it by the elapsed time.
 * SetClampedCameraPosition applies the bounds to a wanted position and remembers how far the
 * camera hangs over the edge, so its result depends on earlier calls. The current limits also
 * decide which objects accept taps.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class MapInput
{
    private const float ProbeRadius = 0.00001f;

    /// <summary>Maximum distance that the camera can be dragged beyond the edge.</summary>
    private const float MaxOverhang = 10;

    private const float AutoZoomSeconds = 4;

    /// <summary>
    /// Stack of camera limits. The last entry applies; the first is the town's default and is never removed.
    /// </summary>
    private readonly List<MapPanZoomLimits> m_PanZoomLimitStack = [];

    private CircleCollider? m_CameraCollider;

    private float m_CameraEdgeElasticDistance;

    private AutoZoom? m_AutoZoom;

    public event Action<MapPanZoomLimits>? OnPanZoomLimitsChange;

    /// <summary>
    /// Throws on an empty list, so the default must be in place before PushPanZoomLimit, which
    /// reads this first.
    /// </summary>
    public MapPanZoomLimits CurrentPanZoomLimits => m_PanZoomLimitStack[^1];

    public bool IsZoomAutoAdjustAllowed => IsEnabled && !inputBlockedWaitForReset && m_LastTouchCount < 2;

    public bool ContainsItem(MapPanZoomLimits limits) => m_PanZoomLimitStack.Contains(limits);

    /// <param name="adjustCamera">True to move the zoom gradually to the same relative position in the new
    /// range.</param>
    public void PushPanZoomLimit(MapPanZoomLimits limits, bool adjustCamera)
    {
        var before = CurrentPanZoomLimits;
        m_PanZoomLimitStack.Add(limits);
        OnLimitsChanged(before, adjustCamera);
    }

    /// <returns>False if the limits were not on the stack.</returns>
    public bool PopPanZoomLimit(MapPanZoomLimits limits, bool adjustCamera)
    {
        var index = m_PanZoomLimitStack.LastIndexOf(limits);
        // Refuses both -1 for absent limits and 0 for the default. An entry below the top can be
        // removed too; the current limits then stay the same, but the event is still raised.
        if (index < 1)
            return false;
        var before = CurrentPanZoomLimits;
        m_PanZoomLimitStack.RemoveAt(index);
        OnLimitsChanged(before, adjustCamera);
        return true;
    }

    public void BeginZoomAutoAdjust(MapPanZoomLimits oldLimits, MapPanZoomLimits newLimits)
    {
        var size = m_MainCamera.HalfHeight;
        // A zoom that is already running passes on its share, since a size reached halfway is not
        // the position to preserve. With a share of 0.5 and new limits of 10 to 20, the target is
        // 15.
        var share = m_AutoZoom?.Share ?? Math.Clamp(oldLimits.ShareOf(size), 0, 1);
        m_AutoZoom = new AutoZoom(share, size, float.Lerp(newLimits.minCameraZoom, newLimits.maxCameraZoom, share), 0);
    }

    public void CancelZoomAutoAdjust() => m_AutoZoom = null;

    /// <param name="isTouchDown">False to let the camera spring back from beyond the edge.</param>
    public void SetClampedCameraPosition(Vector3 cameraPos, bool isTouchDown)
    {
        var limits = CurrentPanZoomLimits;
        var bounds = limits.boundsCollider;
        var scenes = SceneManager.Instance;
        if (bounds == null || !bounds.IsOn
            || scenes.IsLoadingPath(ScenePaths.kMapGroupSelect) || scenes.IsSceneLoaded(ScenePaths.kMapGroupSelect))
        {
            Transform.Position = cameraPos;
            return;
        }
        var size = m_MainCamera.HalfHeight;
        var offset = limits.colliderOffset * new Vector2(size * m_MainCamera.Aspect, size);
        // The probe sits on the camera's own object, so the camera is moved first and the distance
        // measured from there. Both outcomes below then set the final position.
        Transform.Position = cameraPos + new Vector3(offset, 0);
        var gap = bounds.DistanceTo(GetProbe());
        // The closer the camera is zoomed in, the more room it gets: a maximum of 10 and a size of
        // 6 allow 4 beyond the bounds.
        var allowance = limits.expandBoundsForZoomLevel ? Math.Max(0, limits.maxCameraZoom - size) : 0;
        if (gap.Distance <= allowance || float.IsInfinity(gap.Distance))
        {
            Transform.Position = cameraPos;
            m_CameraEdgeElasticDistance = 0;
            return;
        }
        Stretch(gap.Distance - allowance, isTouchDown);
        var outwards = (gap.OtherNearest - gap.Nearest) / gap.Distance;
        Transform.Position =
            new Vector3(gap.Nearest + outwards * (allowance + m_CameraEdgeElasticDistance) - offset, cameraPos.Z);
    }

    /// <summary>Moves the camera beyond the edge, with a resistance that grows with the distance.</summary>
    private void Stretch(float wanted, bool isTouchDown)
    {
        var overhang = m_CameraEdgeElasticDistance;
        // Moving back is followed at once. Outwards, an overhang of 2.5 gives 1 - sqrt(0.25) =
        // 0.5, so a wanted 4.5 becomes 3.5; at 10 the camera yields no further.
        var give = wanted <= overhang ? 1 : Math.Max(1 - MathF.Sqrt(overhang / MaxOverhang), 0);
        overhang = Math.Min(float.Lerp(overhang, wanted, give), MaxOverhang);
        m_CameraEdgeElasticDistance =
            isTouchDown ? overhang : overhang * (1 - Math.Min(SpringRate * Runtime.Clock.FrameTime, 1));
    }

    private CircleCollider GetProbe()
    {
        if (m_CameraCollider == null)
        {
            m_CameraCollider = SceneObject.AddComponent<CircleCollider>();
            m_CameraCollider.Radius = ProbeRadius;
        }
        return m_CameraCollider;
    }

    private void OnLimitsChanged(MapPanZoomLimits before, bool adjustCamera)
    {
        InvokeUtils.ProtectedInvoke(OnPanZoomLimitsChange, CurrentPanZoomLimits);
        if (adjustCamera && IsZoomAutoAdjustAllowed)
            BeginZoomAutoAdjust(before, CurrentPanZoomLimits);
        else
            CancelZoomAutoAdjust();
    }

    private void CleanupPanZoomLimitStack()
    {
        // Drops entries equal to null from the top only; one beneath valid limits stays until it
        // is exposed. Subscribers are told once, after the loop, and no zoom is started.
        var count = m_PanZoomLimitStack.Count;
        while (m_PanZoomLimitStack.Count > 1 && CurrentPanZoomLimits == null)
            m_PanZoomLimitStack.RemoveAt(m_PanZoomLimitStack.Count - 1);
        if (m_PanZoomLimitStack.Count < count)
            InvokeUtils.ProtectedInvoke(OnPanZoomLimitsChange, m_PanZoomLimitStack[^1]);
    }

    private void StepZoomAutoAdjust(float seconds)
    {
        if (m_AutoZoom is not { } zoom || !IsZoomAutoAdjustAllowed)
        {
            // A second touch ends the zoom for good; it does not resume when the touch is lifted.
            CancelZoomAutoAdjust();
            return;
        }
        // From and To stay fixed while only the progress grows, so the length does not depend on
        // the frame rate: 0.1 seconds add 0.025.
        var progress = Math.Min(zoom.Progress + seconds / AutoZoomSeconds, 1);
        m_MainCamera.HalfHeight =
            float.Lerp(zoom.From, zoom.To, ValueTween.Get(progress, ValueTween.Type.Quad_EaseOut));
        m_AutoZoom = progress < 1 ? zoom with { Progress = progress } : null;
    }

    /// <param name="Share">Relative position in the player's zoom range, from 0 to 1.</param>
    private readonly record struct AutoZoom(float Share, float From, float To, float Progress);
}

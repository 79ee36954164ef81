using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sets a figure's pose according to the direction of travel.</summary>
public sealed class MapPathwayFollowerSpineAngleController : Component
{
    /// <summary>Null for the follower on the same object.</summary>
    [Authored] internal MapPathwayFollower? mapPathwayFollower;
    [Authored] internal SkeletonAnimation skeletonAnimation;

    /// <summary>The first matching range is used.</summary>
    [Authored] internal Range[] ranges = [];

    protected override void Started()
    {
        if (mapPathwayFollower == null)
            mapPathwayFollower = GetComponent<MapPathwayFollower>();
    }

    protected override void Frame()
    {
        if (mapPathwayFollower == null || skeletonAnimation.State is not { } state)
            return;
        var angle = mapPathwayFollower.GetForwardAngle();
        if (FindRange(angle) is not { } range)
            return;
        if (skeletonAnimation.AnimationName != range.animationName)
            skeletonAnimation.AnimationName = range.animationName;
        if (state.GetCurrent(0) is not { } entry)
            return;
        var width = range.angleMax - range.angleMin;
        var share = width == 0 ? 0 : Math.Clamp((angle - range.angleMin) / width, 0, 1);
        entry.TrackTime = (entry.AnimationEnd - entry.AnimationStart)
            * float.Lerp(range.timeMin, range.timeMax, share);
    }

    private Range? FindRange(float angle)
    {
        foreach (var range in ranges)
        {
            if (range.angleMin <= angle && angle <= range.angleMax)
                return range;
        }
        return null;
    }

    /// <summary>Range of angles in degrees, from −180 to 180, with the matching part of an animation.</summary>
    public sealed class Range
    {
        public float angleMin;
        public float angleMax;
        public string animationName = "";
        public float timeMin;
        public float timeMax = 1;
    }
}

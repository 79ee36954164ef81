using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets a figure show the pose that belongs to the way in which it goes.</summary>
public sealed class MapPathwayFollowerSpineAngleController : Component
{
    /// <summary>None: the one on its object.</summary>
    [Authored] internal MapPathwayFollower? mapPathwayFollower;

    /// <summary>None: the first one below.</summary>
    [Authored] internal SkeletonAnimation? skeletonAnimation;

    /// <summary>The first that holds counts.</summary>
    [Authored] internal Range[] ranges = [];

    protected override void Started()
    {
        if (mapPathwayFollower == null)
            mapPathwayFollower = GetComponent<MapPathwayFollower>();
        if (skeletonAnimation == null)
            skeletonAnimation = SceneObject.FindBelow<SkeletonAnimation>(withInactive: true);
    }

    protected override void Frame()
    {
        if (mapPathwayFollower == null || skeletonAnimation == null || skeletonAnimation.State is not { } state)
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

    /// <summary>Angles in degrees, −180 to 180, and the part of an animation that shows them.</summary>
    public sealed class Range
    {
        public float angleMin;
        public float angleMax;
        public string animationName = "";
        public float timeMin;
        public float timeMax = 1;
    }
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows objects at certain hours of the player's local time.</summary>
public sealed class LocalTimeOfDaySelector : Component
{
    [Authored] internal ChildTimeRange[] childParams = [];

    /// <param name="t">Hours since midnight, like the bounds. A range may span midnight.</param>
    public static bool IsInTimeRange(float t, float timeOn, float timeOff) =>
        timeOn < timeOff ? t >= timeOn && t < timeOff : t >= timeOn || t < timeOff;

    protected override void Started()
    {
        var now = MapSceneManager.Instance.LatchedLocalTimeOfDay;
        foreach (var child in childParams)
            SceneNodeView.SetActive(child.obj, IsInTimeRange(now, child.timeOn, child.timeOff));
    }

    public sealed class ChildTimeRange
    {
        public SceneObject? obj;
        public float timeOn;
        public float timeOff;
    }
}

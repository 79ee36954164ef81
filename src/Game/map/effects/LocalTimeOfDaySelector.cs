using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows things at certain hours, by the player's own clock.</summary>
public sealed class LocalTimeOfDaySelector : Component
{
    [Authored] internal ChildTimeRange[] childParams = [];

    /// <param name="t">Hours since midnight, as are the bounds. A range may go over midnight.</param>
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

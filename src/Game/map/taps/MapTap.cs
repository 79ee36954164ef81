using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Receives taps on the collider of its object in town.</summary>
public class MapTap : Component
{
    /// <summary>Higher values receive taps first; among equal ones, the object in front.</summary>
    public int mapTapPriority;

    public enum Event
    {
        Tap,
        HoldStart,
        HoldCancel,
        HoldComplete,
    }

    public IReadOnlyList<MapCondition>? enableConditions { get; set; }

    public virtual MapInputFilterContext InputFilterContext => MapInputFilterContext.Default;

    public virtual MapInputFilterType InputFilterType => MapInputFilterType.WorldUIButton;

    /// <param name="hitPt">World position.</param>
    /// <returns>True to stop other objects from receiving the event.</returns>
    public virtual bool OnMapTap(Event tapEvent, Vector2 hitPt) => false;

    protected override void Started() => enableConditions = SceneObject.GetComponents<MapCondition>();
}

using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hears of taps on the collider of its object in town.</summary>
public class MapTap : Component
{
    /// <summary>Higher ones are asked first; of equal ones, those in front.</summary>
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

    /// <param name="hitPt">Of the world.</param>
    /// <returns>True when nobody else is to hear of it.</returns>
    public virtual bool OnMapTap(Event tapEvent, Vector2 hitPt) => false;

    protected override void Started() => enableConditions = SceneObject.GetComponents<MapCondition>();
}

using System.Numerics;

namespace Marrowick.Game;

/// <summary>Blocks taps for all objects with a lower priority.</summary>
public sealed class MapTapSink : MapTap
{
    public override MapInputFilterContext InputFilterContext => MapInputFilterContext.All;

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt) => true;
}

using System.Numerics;

namespace Marrowick.Game;

/// <summary>Keeps taps from all that has a lower priority.</summary>
public sealed class MapTapSink : MapTap
{
    public override MapInputFilterContext InputFilterContext => MapInputFilterContext.All;

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt) => true;
}

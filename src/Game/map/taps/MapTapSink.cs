using System.Numerics;

namespace Marrowick.Game;

/// <summary>Blocks taps for all objects with a lower priority. Reactions on its object answer them.</summary>
public sealed class MapTapSink : MapTap
{
    public override MapInputFilterContext InputFilterContext => MapInputFilterContext.All;

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        if (tapEvent == Event.Tap)
            TapReaction.StartReactions(SceneObject.GetComponents<TapReaction>(), hitPt);
        return true;
    }
}

using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Hatch of the cook: the ticket rail, the clock, and the counter for finished dishes.</remarks>
internal partial class RestaurantBuilder
{
    private static readonly Vector2 s_WordsSize = new(240, 62);

    /// <summary>
    /// Adds the kitchen in front of the fittings added so far. Add the cook himself with <see cref="Cook"/>.
    /// </summary>
    /// <param name="rail">Upper end of the rail.</param>
    /// <param name="passes">Places on the counter, with the positions where the heroine fetches dishes.</param>
    public void Kitchen(Vector2 rail, Vector2 clock, params ReadOnlySpan<(Vector2 At, Vector2 Stand)> passes)
    {
        AddRail(rail);
        AddHelperClock(clock);
        CheckWords(
            (rail with { Y = Math.Clamp(m_CooksWords.Y, rail.Y, rail.Y + RailLength) }, 8), (clock, ClockSize / 2));

        var counter = Root("Pass");
        counter.AddComponent<VenueHelperSupplyStationsView>();
        var places = new List<SceneObject>();
        foreach (var (at, stand) in passes)
            places.Add(AddPass($"pass_{places.Count + 1}", at, stand));
        counter.AddComponent<SupplyQueueComponentView>().m_ContainerObjects = [.. places];
        counter.AddComponent<NodeComponentView>().m_Children = [.. places];
    }

    /// <summary>Reports things that the cook's speech bubble would cover.</summary>
    private void CheckWords(params ReadOnlySpan<(Vector2 At, float Radius)> things)
    {
        foreach (var (at, radius) in things)
        {
            var gap = Vector2.Abs(at - m_CooksWords) - s_WordsSize / 2;
            if (gap.X < radius && gap.Y < radius)
                throw new InvalidOperationException($"In {m_Venue.Name}, the cook's words cover what hangs at {at}.");
        }
    }

    private SceneObject AddPass(string name, Vector2 at, Vector2 stand)
    {
        var place = AddPlace(name, at, UsualScale);
        MakeTappable(place, StationState.Vacant, s_PassOutline);
        // A tap before the dish is there must not cost the heroine what she carries.
        place.AddComponent<ContainerComponentView>().m_Component.acceptsDropoffs = false;
        place.AddComponent<SupplyStationComponentView>();
        AddDestination(place, stand, Offset(0, 18));
        // Sorted just behind the dish on it.
        Show(place, "st-pass-place", Offset(0, -1)).SceneObject.Transform.LocalScale = new Vector3(0.82f, 0.82f, 1);
        Anchor(GameEntityTag.SupplySpawnAnimLocation, place, default);
        return place;
    }
}

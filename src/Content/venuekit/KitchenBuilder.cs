using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Builds a kitchen: the player cooks at the stations directly, and guests stand at a hatch, where their orders are
/// assembled on trays.
/// </summary>
internal sealed partial class KitchenBuilder(VenueContent venue, ContentBuild build) : VenueBuilder(venue, build)
{
    /// <summary>Scale of a rail without neighbours.</summary>
    private const float RailSize = 1.7f;

    private protected override IEnumerable<SceneObject> Scenery => [.. m_Partitions, .. base.Scenery];

    /// <summary>Adds the cook, who says what he needs and shows which dish is next.</summary>
    /// <param name="stations">Ids of the stations at which he works.</param>
    public void Cook(Vector2 at, params int[] stations)
    {
        // To the left of the hatch.
        m_Hud.MoveNotifications(new Vector2(-620, 0), size: 0.56f);
        // Right above his hat.
        var bubble = ("speech-below", Offset(0, -362), 204);
        AddWords("Cook's Words", at, bubble);
        AddWords("Cook's Advice", at, bubble, showsDish: true);
        AddCook(Root("Cook", At(at)), order: 0, stations);
    }

    /// <summary>Adds tickets and a clock for a cook without a counter, shown once his station is open.</summary>
    public void Tickets(Vector2 rail, Vector2 clock, int stationId)
    {
        var tickets = AddRail(rail, hang: -22);
        tickets.Transform.LocalScale = new Vector3(RailSize, RailSize, 1);
        foreach (var thing in new[] { tickets, AddHelperClock(clock) })
        {
            var shown = thing.AddComponent<StationLevelActivatorComponentView>().m_Component;
            (shown.stationId, shown.activeAtStationLevel) = (stationId, StationLevelActivatorSystem.EveryLevel);
        }
    }

    private protected override void AddCrew() => Anchor(GameEntityTag.TrashcanAnchor, Root("Bin Place"), default);
}

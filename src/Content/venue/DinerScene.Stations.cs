using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// What the places of tables and stations do, and where they can be tapped. Their looks come with the level.
/// </summary>
internal sealed partial class DinerScene
{
    /// <summary>Around a table, its chairs, those who sit there, their meter and what they ask for.</summary>
    private static readonly Vector2[] s_TableOutline =
    [
        new(-80, 36), new(-142, 6), new(-142, -270), new(84, -270),
        new(84, -194), new(142, -180), new(142, 6), new(80, 36),
    ];

    /// <summary>As wide as the counter has room, and down over its front.</summary>
    private static readonly Vector2[] s_StationOutline = [new(-52, 46), new(-52, -124), new(52, -124), new(52, 46)];

    private void AddStations()
    {
        foreach (var table in s_Tables)
        {
            AddStationPlace(table.Name, "v1_table", StationState.Vacant,
                Array.ConvertAll(s_TableOutline, point => point with { X = point.X * table.Facing }));
        }
        foreach (var name in new[] { "v1_coffee", "v1_bun", "v1_lemonade", "v1_pie" })
            AddStationPlace(name, name, StationState.WaitingForRequest, s_StationOutline)
                .AddComponent<InstantDispenserStationComponentView>();

        var griddle = AddStationPlace("v1_griddle", "v1_griddle", StationState.WaitingForRequest, s_StationOutline);
        griddle.AddComponent<TimedModStationComponentView>();
        Child("Timer", griddle, Offset(46, -136)).AddComponent<GameEntityTagsComponentView>().m_Component.tags =
            [GameEntityTag.CustomStationTimerParent, GameEntityTag.StationTimerWorldLocation];

        var bin = AddTappable("bin", StationState.Vacant, s_StationOutline);
        bin.AddComponent<DiscardStationComponentView>().m_Component.discardSfx = "event:/sfx/general_gameplay/discard";
        DinerStations.AddMovement(bin, content, inGame, "bin");
        Root("Invitations").AddComponent<Invitations>();
    }

    /// <param name="template">How the names of the templates begin that may stand there.</param>
    private SceneObject AddStationPlace(string name, string template, StationState state, Vector2[] outline)
    {
        var place = AddTappable(name, state, outline);
        place.AddComponent<StationConfigComponentView>();
        place.AddComponent<StationLocationIdentifierView>().m_Component =
            new() { stationAcceptedPrefabName = template, disableTappableColliderIfNotInUse = true };
        return place;
    }

    private SceneObject AddTappable(string name, StationState state, Vector2[] outline)
    {
        if (!m_Places.TryGetValue(name, out var place))
            throw new InvalidDataException($"DinerScene.cs: {nameof(s_Stations)} does not say where {name} stands.");
        var collider = place.AddComponent<PolygonCollider>();
        collider.Points = [.. outline.Select(point => Offset(point.X, point.Y).AsVector2())];
        place.AddComponent<TappableComponentView>().m_Component.collider = collider;
        place.AddComponent<StationStateComponentView>().m_Component.value = state;
        return place;
    }
}

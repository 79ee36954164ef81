using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>
/// Places for tables and stations, with their functions and tap areas. A level fills each place with the template that
/// the configuration names; a place accepts templates whose names begin like its own.
/// </remarks>
internal partial class RestaurantBuilder
{
    private const float UsualScale = 1.1f;

    /// <summary>Height of the clock at an oven, whose flames would otherwise reach behind the cook's words.</summary>
    private const float OvenTimerY = -108;

    /// <summary>Lowest position of praise that is still on the screen while the camera zooms in.</summary>
    private const float LowestPraise = 966;

    /// <summary>The same for tables above the flame meter, whose flames would hide it.</summary>
    private const float LowestOverFlames = 777;

    /// <summary>Left edge of the flame meter.</summary>
    private const float FlamesX = 1300;

    /// <summary>Tap area around a table, its chairs and guests.</summary>
    private static readonly Vector2[] s_TableOutline =
        [new(-80, 36), new(-142, 6), new(-142, -180), new(0, -194), new(142, -180), new(142, 6), new(80, 36)];

    private static readonly Vector2[] s_PassOutline = [new(-46, 34), new(-46, -76), new(46, -76), new(46, 34)];

    /// <summary>Tap area as wide as a place on the counter, and down over the counter's front.</summary>
    private static readonly Vector2[] s_StationOutline = [new(-52, 46), new(-52, -124), new(52, -124), new(52, 46)];

    /// <summary>Adds a table with two chairs.</summary>
    /// <param name="name">Name by which layouts open it.</param>
    /// <param name="stand">Position of the heroine while she serves it.</param>
    /// <param name="facing">
    /// Direction of the chair that every party uses: 1 for right, so that it is on the left.
    /// </param>
    /// <param name="meterSide">
    /// Side of the bubble on which the meter is, where it covers no other table: 1 for right. By default that of the
    /// chair that every party uses.
    /// </param>
    /// <param name="isForOne">Whether it has only the chair that every party uses.</param>
    /// <param name="template">Prefix of its own templates; null for the default ones.</param>
    /// <param name="centrepiece">Drawing of a decoration on such a table.</param>
    /// <param name="praiseX">Horizontal offset of praise, away from the orders of the table in front.</param>
    /// <param name="chainX">The same for the length of a chain, which is wider and stays clear of the line.</param>
    /// <param name="chainY">Height of the length of a chain, if there is no room for it below the table's sign.</param>
    public SceneObject Table(
        string name, Vector2 at, Vector2 stand, float scale = UsualScale, int facing = 1,
        bool isForOne = false, string? template = null, string? centrepiece = null, int? meterSide = null,
        float praiseX = 0, float? chainX = null, float? chainY = null)
    {
        m_HasTables = true;
        var table = AddPlace(name, at, scale);
        AddSeats(table, facing, isForOne);
        MakeTappable(table, StationState.Vacant, s_TableOutline);
        m_TableTemplates[template ?? TableTemplate] = centrepiece;
        LetFurnish(table, template ?? TableTemplate);
        AddDestination(table, stand, marks: Offset(0, -22));
        AddFootprint(table);
        var centre = isForOne ? SmallTableShift : 0;
        AddLootSpot(table, centre: centre);
        AddBubble(table, meterSide ?? -facing, centre);
        // At the hem of the cloth and below it, where they cover neither guests nor dishes nor orders nor the table's sign.
        chainY ??= Math.Min(36, ((at.X > FlamesX ? LowestOverFlames : LowestPraise) - at.Y) / scale);
        AddNotices(table, Offset(centre + praiseX, -16), Offset(centre + (chainX ?? praiseX), chainY.Value))
            .AddComponent<PraisePlace>();
        AddSpeechAnchor(table);
        AddAbilityPlaces(table, meterX: centre - facing * 106);
        AddNapkinPlace(table, centre: centre, reach: isForOne ? 28 : 44);
        // Timer for the repair of a broken table.
        AddTimerPlace(table, 0, -120);
        if (isForOne)
            m_SmallTables.Add(name);
        return table;
    }

    /// <summary>Adds a station that hands out a dish at once.</summary>
    /// <param name="clips">Animations at rest and at work.</param>
    public SceneObject Dispenser(
        string name, Vector2 at, Vector2 stand, Func<Artwork, FrameClips> clips, float scale = UsualScale)
    {
        var station = AddStation(name, at, stand, scale, static place =>
            place.AddComponent<InstantDispenserStationComponentView>());
        AddTemplate(name, clips);
        return station;
    }

    /// <summary>Adds a dispenser whose look improves with its dish.</summary>
    /// <param name="clips">Animations for each level of the dish.</param>
    public SceneObject Dispenser(
        string name, Vector2 at, Vector2 stand, Func<Artwork, FrameClips>[] clips, float scale = UsualScale)
    {
        var station = AddStation(name, at, stand, scale, static place =>
            place.AddComponent<InstantDispenserStationComponentView>());
        FollowOutput(station, clips);
        return station;
    }

    /// <summary>Adds a dispenser of supplies that the heroine can carry only in a limited number.</summary>
    public SceneObject Crate(
        string name, Vector2 at, Vector2 stand, Func<Artwork, FrameClips> clips, int most, float scale = UsualScale)
    {
        var station = Dispenser(name, at, stand, clips, scale);
        station.AddComponent<LimitDispensedSuppliesComponentView>().m_Component.maxHeldSupplies = most;
        return station;
    }

    /// <summary>Adds a station that turns what the heroine brings into something else after some time.</summary>
    /// <param name="clips">Animations for each of its levels.</param>
    /// <param name="workSound">Sound that loops until it is done.</param>
    public SceneObject Converter(
        string name, Vector2 at, Vector2 stand, Func<Artwork, FrameClips>[] clips, string workSound, string doneSound,
        float scale = UsualScale)
    {
        var station = AddStation(name, at, stand, scale, static place =>
        {
            place.AddComponent<TimedModStationComponentView>();
            AddTimerPlace(place);
        });
        for (var i = 0; i < clips.Length; i++)
            AddSounds(AddTemplate(name, clips[i], level: i + 1), workSound, doneSound);
        return station;
    }

    /// <summary>
    /// Adds an oven that makes a dish by itself, which burns unless it is fetched. A tap from afar puts the fire out.
    /// </summary>
    /// <param name="clips">Animations for each of its levels, with the labels of <see cref="OvenView"/>.</param>
    /// <param name="burntId">Id of the burnt dish.</param>
    public SceneObject Oven(
        string name, Vector2 at, Vector2 stand, Func<Artwork, FrameClips>[] clips, int burntId, float scale = 1)
    {
        var oven = AddStation(name, at, stand, scale, place =>
        {
            place.AddComponent<TimedModStationComponentView>();
            place.AddComponent<RuinStationComponentView>().m_Component.ruinedSupplyId = burntId;
            place.AddComponent<GameEntityTagsComponentView>().m_Component.tags = [GameEntityTag.TapToCancelRuinTimer];
            AddTimerPlace(place, y: OvenTimerY);
            // The animations of the oven show its contents already.
            Anchor(GameEntityTag.StationSupplyProcessingSlot, place, default).Transform.LocalScale = new Vector3(0.001f);
        });
        foreach (var (i, make) in clips.Index())
        {
            var template = SceneObject.Draft($"{name}_{i + 1}");
            var view = template.AddComponent<OvenView>();
            view.m_Player = AddClips(template, make, OvenView.kEmpty);
            view.m_Saved = AddPicture("station-done", template, Offset(TimerX, OvenTimerY), m_InGame);
            view.m_Saved.GetComponent<SpriteRenderer>()!.SortingLayer = SortingLayer.Named("World UI");
            view.m_Saved.IsActive = false;
            m_ArtBundle.Add(template.Name, template);
        }
        return oven;
    }

    /// <summary>Adds a station that instantly changes what the heroine carries.</summary>
    public SceneObject Modifier(
        string name, Vector2 at, Vector2 stand, Func<Artwork, FrameClips> clips, float scale = UsualScale)
    {
        var station = AddStation(name, at, stand, scale, static place =>
            place.AddComponent<InstantModStationComponentView>());
        AddTemplate(name, clips);
        return station;
    }

    /// <summary>
    /// Adds a station that changes what the heroine carries, and whose look improves with the result.
    /// </summary>
    /// <param name="clips">Animations for each level of the result.</param>
    public SceneObject Modifier(
        string name, Vector2 at, Vector2 stand, Func<Artwork, FrameClips>[] clips, float scale = UsualScale)
    {
        var station = AddStation(name, at, stand, scale, static place =>
            place.AddComponent<InstantModStationComponentView>());
        FollowOutput(station, clips);
        return station;
    }

    /// <summary>Adds a dispenser with a limited stock, refilled by itself or by the heroine.</summary>
    /// <param name="looks">Drawing of the empty stand for each level.</param>
    /// <param name="unit">Drawing of one unit in stock.</param>
    /// <param name="places">
    /// Positions of the units for each level; the first is taken last. Missing levels use those of the last one.
    /// </param>
    public SceneObject Stock(
        string name, Vector2 at, Vector2 stand, string[] looks, string unit, Vector2[][] places,
        float scale = UsualScale) => AddStock(name, at, stand, looks, unit, places, scale, static place =>
    {
        place.AddComponent<FullRefillStationComponentView>().m_Component.stationRefillFinishedSfx =
            "event:/sfx/general_gameplay/griddle_done";
        AddTimerPlace(place);
    });

    /// <summary>Adds a bin for anything that the heroine carries. It exists in every level.</summary>
    public SceneObject Bin(Vector2 at, Vector2 stand, Func<Artwork, FrameClips> clips, float scale = UsualScale)
    {
        var bin = AddPlace("bin", at, scale);
        MakeTappable(bin, StationState.Vacant, s_StationOutline);
        bin.AddComponent<DiscardStationComponentView>().m_Component.discardSfx = "event:/sfx/general_gameplay/discard";
        LetWork(bin, clips);
        AddDestination(bin, stand, MarksOverStation(at));
        return bin;
    }

    private void FollowOutput(SceneObject station, Func<Artwork, FrameClips>[] clips)
    {
        station.GetComponent<StationLocationIdentifierView>()!.m_Component.recipeOutputReplacesLevelSuffix = true;
        foreach (var (i, look) in clips.Index())
            AddTemplate(station.Name, look, level: i + 1);
    }

    private SceneObject AddStock(
        string name, Vector2 at, Vector2 stand, string[] looks, string unit, Vector2[][] places, float scale,
        Action<SceneObject> addKind)
    {
        var station = AddStation(name, at, stand, scale, place =>
        {
            place.AddComponent<InstantDispenserStationComponentView>();
            place.AddComponent<QuantityComponentView>();
            addKind(place);
        });
        foreach (var (i, look) in looks.Index())
            AddStockTemplate($"{name}_{i + 1}", look, unit, places[Math.Min(i, places.Length - 1)]);
        return station;
    }

    /// <param name="template">Prefix of the templates that may be placed there.</param>
    private protected static void LetFurnish(SceneObject place, string template)
    {
        place.AddComponent<StationConfigComponentView>();
        place.AddComponent<StationLocationIdentifierView>().m_Component =
            new() { stationAcceptedPrefabName = template, disableTappableColliderIfNotInUse = true };
    }

    private protected SceneObject AddPlace(string name, Vector2 at, float scale)
    {
        var place = Root(name, At(at));
        place.Transform.LocalScale = new Vector3(scale, scale, 1);
        ShowInChapters(place);
        return place;
    }

    private SceneObject AddStation(string name, Vector2 at, Vector2 stand, float scale, Action<SceneObject> addKind)
    {
        var place = AddPlace(name, at, scale);
        MakeTappable(place, StationState.WaitingForRequest, s_StationOutline);
        LetFurnish(place, name);
        addKind(place);
        AddDestination(place, stand, MarksOverStation(at));
        LetGleamAfterwards(place);
        Child("NewPlace", place, Offset(0, 62)).AddComponent<NewPlaceSign>();
        return place;
    }

    /// <summary>Makes the station clean and shiny after the shift.</summary>
    private void LetGleamAfterwards(SceneObject station)
    {
        var gleam = Child("Gleam", station);
        var clip = AddGlints(gleam, (-34, -70), (30, -92), (12, -36));
        gleam.AddComponent<Animator>().Data =
            m_SceneBundle.Add($"{station.Name}_gleam", new AnimatorData().AddState("gleam", clip));
        gleam.IsActive = false;
        station.AddComponent<LevelOutroActionStations>().animObj = gleam;
    }

    private Vector3 MarksOverStation(Vector2 at) =>
        Offset(m_Cook is { } cook ? MathF.CopySign(14, at.X - cook.X) : 0, -116);
}

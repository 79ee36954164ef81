using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Hatch of the cook: the ticket rail, the lamps and clock, and the counter for finished dishes.</summary>
internal sealed partial class VenueBuilder
{
    /// <summary>Pixels between two tickets.</summary>
    private const float TicketStep = 33;

    private const int TicketSlots = 5;

    /// <summary>Scale of a rail without neighbours.</summary>
    private const float RailSize = 1.7f;

    /// <summary>Distance from the top of the rail to the current ticket.</summary>
    private const float RailLength = 148;

    /// <summary>Chapters in which the objects that are being added exist; empty for all.</summary>
    private int[] m_Chapters = [];

    /// <summary>Chapters in which the objects that are being added do not exist.</summary>
    private int[] m_OtherChapters = [];

    /// <summary>Adds objects that exist only in these chapters, numbered across all venues.</summary>
    public void InChapters(int[] chapters, Action furnish)
    {
        (var before, m_Chapters) = (m_Chapters, chapters);
        furnish();
        m_Chapters = before;
    }

    /// <summary>Adds objects that exist in all chapters except these.</summary>
    public void ExceptInChapters(int[] chapters, Action furnish)
    {
        (var before, m_OtherChapters) = (m_OtherChapters, chapters);
        furnish();
        m_OtherChapters = before;
    }

    /// <summary>Changes the position of a place in some of the venue's chapters.</summary>
    public static void Move(SceneObject place, params ReadOnlySpan<(int Chapter, Vector2 At)> positions) =>
        place.AddComponent<ChapterPositioner>().m_ChapterPositions =
        [
            .. positions.ToArray().Select(position => new ChapterPositioner.ChapterPosition
            {
                chapterIds = [position.Chapter], localPosition = At(position.At),
            }),
        ];

    /// <summary>
    /// Adds the kitchen in front of the fittings added so far. Add the cook himself with <see cref="Cook"/>.
    /// </summary>
    /// <param name="rail">Upper end of the rail.</param>
    /// <param name="lamps">Position of the red lamp; the green one is below it.</param>
    /// <param name="passes">Places on the counter, with the positions where the heroine fetches dishes.</param>
    public void Kitchen(Vector2 rail, Vector2 lamps, Vector2 clock, params ReadOnlySpan<(Vector2 At, Vector2 Stand)> passes)
    {
        AddRail(rail);
        AddLamps(lamps);
        AddHelperClock(clock);

        var counter = Root("Pass");
        counter.AddComponent<VenueHelperSupplyStationsView>();
        var places = new List<SceneObject>();
        foreach (var (at, stand) in passes)
            places.Add(AddPass($"pass_{places.Count + 1}", at, stand));
        counter.AddComponent<SupplyQueueComponentView>().m_ContainerObjects = [.. places];
        counter.AddComponent<NodeComponentView>().m_Children = [.. places];
    }

    /// <summary>Adds tickets for a cook without a counter.</summary>
    public void Tickets(Vector2 rail, Vector2 clock)
    {
        AddRail(rail, hang: -22).Transform.LocalScale = new Vector3(RailSize, RailSize, 1);
        AddHelperClock(clock);
    }

    /// <summary>Hides the object in all other chapters.</summary>
    private void ShowInChapters(SceneObject thing)
    {
        if (m_Chapters.Length > 0)
            thing.AddComponent<VenueChapterActivatorComponentView>().m_Component.activeInChapters = m_Chapters;
        if (m_OtherChapters.Length > 0)
            thing.AddComponent<VenueChapterDeactivatorComponentView>().m_Component.inactiveInChapters = m_OtherChapters;
    }

    /// <param name="hang">Distance from the rail to the edge of a ticket.</param>
    private SceneObject AddRail(Vector2 at, float hang = 4)
    {
        var rail = Root("Rail", At(at));
        ShowInChapters(rail);
        Show(rail, "st-hatch-rail", default).SceneObject.Transform.LocalScale = new Vector3(0.94f, 0.94f, 1);
        var slots = Child("Slots", rail);
        slots.AddComponent<TicketQueueSlotsParentView>();
        var places = Enumerable.Range(0, TicketSlots)
            .Select(i => Child($"Slot {i + 1}", slots, Offset(hang, RailLength - TicketStep * i)))
            .ToArray();
        slots.AddComponent<NodeComponentView>().m_Children = places;
        var start = Child("Start", rail, Offset(hang, -TicketStep));
        start.AddComponent<TicketQueueSpawnStationView>();
        start.AddComponent<NodeComponentView>();
        return rail;
    }

    private void AddLamps(Vector2 at)
    {
        var lamps = Root("Lamps", At(at));
        ShowInChapters(lamps);
        var shown = lamps.AddComponent<HelperActivityIndicatorsComponentView>().m_Component;
        Show(lamps, "st-hatch-lamp-red-off", default);
        Show(lamps, "st-hatch-lamp-green-off", Offset(0, 38));
        shown.redLight = Show(lamps, "st-hatch-lamp-red-on", default, order: 1).SceneObject;
        shown.greenLight = Show(lamps, "st-hatch-lamp-green-on", Offset(0, 38), order: 1).SceneObject;
    }

    private void AddHelperClock(Vector2 at)
    {
        const float size = 60;
        var clock = Pane.InWorld("Cook's Clock", m_InGame, new Vector2(size), SortingLayer.Named("World BG Overlay"));
        clock.Object.Transform.LocalPosition = At(at);
        m_Roots.Add(clock.Object);
        ShowInChapters(clock.Object);
        clock.Object.AddComponent<HelperTimerComponentView>();
        var face = clock.Object.AddComponent<CountDownTimerUI>();
        clock.Picture("station-timer", size / 2, size / 2);
        face.countDownFillPercentageImage = clock.Picture("station-timer-fill", size / 2, size / 2);
        face.countDownFillPercentageImage.Mode = ImageMode.Radial;
        (face.countDownFillPercentageImage.FillOrigin, face.countDownFillPercentageImage.FillsClockwise) =
            (Side.Top, true);
        face.countDownFillPercentageImage.FillAmount = 0;
        face.countDownRotateTickImage = clock.Picture("station-timer-hand", size / 2, size / 2);
    }

    private SceneObject AddPass(string name, Vector2 at, Vector2 stand)
    {
        var place = AddPlace(name, at, UsualScale);
        MakeTappable(place, StationState.Vacant, s_PassOutline);
        place.AddComponent<ContainerComponentView>().m_Component.acceptsDropoffs = true;
        place.AddComponent<SupplyStationComponentView>();
        AddDestination(place, stand, Offset(0, 18));
        // Sorted just behind the dish on it.
        Show(place, "st-pass-place", Offset(0, -1)).SceneObject.Transform.LocalScale = new Vector3(0.82f, 0.82f, 1);
        Anchor(GameEntityTag.SupplySpawnAnimLocation, place, default);
        return place;
    }

    private SpriteRenderer Show(SceneObject parent, string drawing, Vector3 place, int order = 0)
    {
        var picture = Child(drawing, parent, place).AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingOrder) = (m_InGame.SpriteOf(drawing), order);
        return picture;
    }
}

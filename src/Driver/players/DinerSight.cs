using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>
/// State of a restaurant or hotel, read from what is drawn and never from the level's entities. Rooms are treated like
/// tables.
/// </summary>
internal sealed class DinerSight
{
    private const string RoomSign = "room-sign-";

    private readonly VenueMenu m_Menu;

    /// <summary>Positions of the signs over tables whose guests are elsewhere.</summary>
    private readonly float[] m_Signs;

    public DinerSight(Scene diner, VenueMenu menu)
    {
        m_Menu = menu;
        var places = diner.Roots.DistinctBy(static root => root.Name).ToDictionary(static root => root.Name);
        Places = places;
        m_Signs = [.. places.Values.SelectMany(static place => place.FindAllBelow<ActivityStationComponentView>())
            .Select(static activity => activity.Component.customerStationAwaySign!)
            .Where(static sign => sign.IsActiveInTree)
            .Select(static sign => sign.Transform.Position.X)];
        Tables = [.. places.Values
            .Where(static place => place.FindBelow<CustomerStationComponentView>() != null)
            .Select(place => IsNamed(place, "room_") ? LookIntoRoom(place) : Look(place))];
        Hands = [.. NamesIn(places["avatar"])];
        Ready = [.. places.Values
            .Where(static place => place.IsActive && ShowsDishes(place))
            .SelectMany(place => NamesIn(place).Select(dish => (place.Name, dish)))];
        Marks = places.Values.Sum(MarksOn);
        var head = Below(places["Line"], "Place1")!;
        FirstInLine = places["Door"].FindAllBelow<SkeletonAnimation>()
            .Count(guest => (guest.Transform.Position - head.Transform.Position).Length() < 0.6f);
        Ovens = [.. places.Values.Select(LookIntoOven).OfType<Oven>()];
        Makers = [.. places.Values.Where(static place => place.IsActive).Select(LookAtButtons).OfType<Maker>()];
        foreach (var button in Makers.SelectMany(static maker => maker.Buttons))
            places[button.Name] = button;
        IsKneading = places.Values.Any(IsBusyBench);
    }

    /// <summary>Places by name, with their buttons.</summary>
    public IReadOnlyDictionary<string, SceneObject> Places { get; }

    public Table[] Tables { get; }

    /// <summary>Dishes that Nell carries.</summary>
    public string[] Hands { get; }

    /// <summary>Finished dishes that can be picked up, on the cook's counter, a tray or a rack.</summary>
    public (string Place, string Dish)[] Ready { get; }

    /// <summary>Number of places on Nell's route.</summary>
    public int Marks { get; }

    /// <summary>Number of guests in the first waiting party; 0 if there is none.</summary>
    public int FirstInLine { get; }

    /// <summary>Whether there is nothing to do: a table is free, nobody stands in line, and no guest wants anything.</summary>
    public bool IsQuiet =>
        FirstInLine == 0 && Marks == 0 && !Calls.Any() && Tables.Any(static table => table.IsFree)
        && !Tables.Any(static table => table.HasPile || table.IsCalling || table.IsUntidy || table.Wishes.Length > 0);

    public Oven[] Ovens { get; }

    /// <summary>Places where guests wait for Nell.</summary>
    public IEnumerable<string> Calls => Places.Values
        .Where(static place => MarksOn(place) == 0 && Below(place, "mark-call") != null)
        .Select(static place => place.Name);

    /// <summary>Stations with buttons.</summary>
    public Maker[] Makers { get; }

    /// <summary>Whether guests can use an activity there; null for other places.</summary>
    public bool? IsFreeForGuests(string place) => Places[place].GetComponent<ActivityStationComponentView>() == null
        ? null
        : Places[place].FindBelow<SkeletonComponentView>() == null;

    /// <summary>Whether Nell is working at a bench or on her way there, and should not be called away.</summary>
    public bool IsKneading { get; }

    /// <summary>Whether dishes lying there can be picked up as they are.</summary>
    public static bool ShowsDishes(SceneObject place) =>
        IsNamed(place, "pass_") || IsNamed(place, "rack_") || Below(place, "Dish slot") != null
        || place.GetComponent<SupplyTransferRecipientStationComponentView>() != null;

    /// <summary>Returns whether the station is unlocked.</summary>
    public bool HasStation(string place) => Below(Places[place], "Body") != null;

    /// <summary>Always false in restaurants without an upper floor.</summary>
    public bool IsUpstairs(string place) => IsNamed(Places[place], "room_") && Places[place].Transform.Position.Y > 0;

    /// <summary>Null for a station that never runs out.</summary>
    public int? CountStock(string place)
    {
        var units = Places[place].FindAllBelow<SpriteRenderer>(withInactive: true)
            .Where(static unit => unit.SceneObject.Name.StartsWith("Unit ", StringComparison.Ordinal))
            .ToArray();
        return units.Length == 0 ? null : units.Count(static unit => unit.SceneObject.IsActiveInTree);
    }

    private static bool IsNamed(SceneObject place, string start) =>
        place.Name.StartsWith(start, StringComparison.Ordinal);

    /// <summary>Dishes by their pictures, and suitcases by their numbers.</summary>
    private IEnumerable<string> NamesIn(SceneObject top) =>
    [
        .. DishesIn(top).Select(static dish => dish.Sprite!.Name),
        .. top.FindAllBelow<StationLabelComponentView>()
            .Select(static label => label.textAnimationObject!.GetComponent<FlashAnimController>()!.Renderer)
            .Where(static number => number != null)
            .Select(static number => $"suitcase_{number!.CurrentFrame + 1}"),
    ];

    private static Oven? LookIntoOven(SceneObject place) => place.FindBelow<OvenView>() == null
        ? null
        : new Oven(place.Name, place.FindBelow<FlashAnimController>()!.CurrentLabelName, MarksOn(place) > 0);

    /// <summary>Reads a room. Its colour is shown on the blanket.</summary>
    private Table LookIntoRoom(SceneObject room)
    {
        var signs = room.FindAllBelow<SpriteRenderer>()
            .Where(static shown => shown.Sprite != null).Select(static shown => shown.Sprite!.Name)
            .Where(static name => name.StartsWith(RoomSign, StringComparison.Ordinal));
        return Look(room) with
        {
            IsFree = Below(room, "room-free") != null && room.FindBelow<SkeletonAnimation>() == null,
            Chairs = 2, IsBroken = Below(room, "room-broken") != null, IsUntidy = Below(room, "room-untidy") != null,
            Colour = signs.FirstOrDefault(RoomSign)[RoomSign.Length..],
        };
    }

    private static Maker? LookAtButtons(SceneObject place)
    {
        SceneObject[] buttons = [.. place.FindAllBelow<RecipeSelectorComponentView>().Select(static view => view.SceneObject)];
        var looks = Below(place, "Looks");
        return buttons.Length == 0 || looks == null
            ? null
            : new Maker(buttons, looks.Children[0].IsActive && !buttons.Any(static button => MarksOn(button) > 0));
    }

    private static bool IsBusyBench(SceneObject place) =>
        place.GetComponent<SupplyGeneratorStationComponentView>() != null
        && place.FindBelow<FlashAnimController>() is var looks && looks != null
        && (MarksOn(place) > 0 || looks.CurrentLabelName == "work");

    private Table Look(SceneObject table)
    {
        var bubble = Below(table, CustomerRequestLayoutUtils.kBubbleName);
        var wishes = bubble == null
            ? []
            : DishesIn(bubble.Parent!)
                .Where(dish => SlotOf(dish).Position.Y > bubble.Transform.Position.Y)
                // The pictures above an order show how it is made.
                .Where(static dish => dish.SceneObject.Parent!.Parent!.Name != "Steps");
        // The effect of an espresso appears in the same place.
        var hasPile = Below(table, "Spot")!.Children.Any(static pile => pile.IsActive && !IsNamed(pile, "boost_"));
        var isAway = m_Signs.Any(x => MathF.Abs(x - table.Transform.Position.X) < 0.3f);
        var isFree = !hasPile && !isAway && table.FindBelow<SkeletonAnimation>() == null && Below(table, "sym-table") != null;
        var chairs = table.FindAllBelow<SpriteRenderer>().Count(static thing => thing.SceneObject.Name == "sym-chair");
        return new Table(
            table.Name, isFree, hasPile, Below(table, CustomerRequestLayoutUtils.kCallName) != null, MarksOn(table) > 0,
            [.. wishes.Select(static dish => dish.Sprite!.Name)], chairs, Below(table, "sym-table-broken") != null);
    }

    private IEnumerable<SpriteRenderer> DishesIn(SceneObject top) =>
        top.FindAllBelow<SpriteRenderer>()
            .Where(shown => shown.Sprite != null && m_Menu.Has(shown.Sprite.Name));

    /// <summary>Slot that the dish moves to.</summary>
    private static Transform SlotOf(SpriteRenderer dish) => dish.SceneObject.Parent!.Transform;

    private static int MarksOn(SceneObject place) =>
        Below(place, DestinationUtils.CheckMarkAsset) != null || Below(place, DestinationUtils.CleaningMarkAsset) != null
            ? 1 : 0;

    internal static SceneObject? Below(SceneObject top, string name)
    {
        foreach (var child in top.Children)
        {
            var found = !child.IsActive ? null : child.Name == name ? child : Below(child, name);
            if (found != null)
                return found;
        }
        return null;
    }

    /// <param name="IsCalling">Whether a guest wants to order.</param>
    /// <param name="IsMarked">Whether Nell is on her way there.</param>
    /// <param name="Wishes">Pictures in its bubble.</param>
    public sealed record Table(
        string Name, bool IsFree, bool HasPile, bool IsCalling, bool IsMarked, string[] Wishes, int Chairs,
        bool IsBroken)
    {
        /// <summary>Whether it has to be cleaned, which a tap does.</summary>
        public bool IsUntidy { get; init; }

        /// <summary>Colour of a room; empty for tables.</summary>
        public string Colour { get; init; } = "";
    }

    /// <param name="Buttons">Named after the dishes that they order.</param>
    public sealed record Maker(SceneObject[] Buttons, bool IsResting);

    /// <param name="Label">Label from <see cref="OvenView"/>.</param>
    public sealed record Oven(string Place, string Label, bool IsMarked);
}

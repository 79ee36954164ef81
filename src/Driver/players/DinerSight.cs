using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>
/// A restaurant or a hotel as a player sees it now: read off what is drawn, never off the level's entities. What holds
/// for tables holds for rooms.
/// </summary>
internal sealed class DinerSight
{
    private const string RoomSign = "room-sign-";

    private readonly VenueMenu m_Menu;

    /// <summary>Over tables whose guests are elsewhere.</summary>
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

    /// <summary>With the buttons on them.</summary>
    public IReadOnlyDictionary<string, SceneObject> Places { get; }

    public Table[] Tables { get; }

    /// <summary>What Nell carries.</summary>
    public string[] Hands { get; }

    /// <summary>What can be taken as it lies there, and where: on the cook's counter, a tray or a rack.</summary>
    public (string Place, string Dish)[] Ready { get; }

    /// <summary>At how many places she is still expected.</summary>
    public int Marks { get; }

    /// <summary>How many guests the first party has, once it has come.</summary>
    public int FirstInLine { get; }

    public Oven[] Ovens { get; }

    /// <summary>Where guests stand and wait for Nell.</summary>
    public IEnumerable<string> Calls => Places.Values
        .Where(static place => MarksOn(place) == 0 && Below(place, "mark-call") != null)
        .Select(static place => place.Name);

    /// <summary>Stations with buttons.</summary>
    public Maker[] Makers { get; }

    /// <summary>Where guests can do something; null for all other places.</summary>
    public bool? IsFreeForGuests(string place) => Places[place].GetComponent<ActivityStationComponentView>() == null
        ? null
        : Places[place].FindBelow<SkeletonComponentView>() == null;

    /// <summary>Nell is at a bench, or on her way there, and it would be a pity to call her away.</summary>
    public bool IsKneading { get; }

    /// <summary>What lies there can only be taken as it lies.</summary>
    public static bool ShowsDishes(SceneObject place) =>
        IsNamed(place, "pass_") || IsNamed(place, "rack_") || Below(place, "Dish slot") != null
        || place.GetComponent<SupplyTransferRecipientStationComponentView>() != null;

    /// <summary>Only what is there can be used.</summary>
    public bool HasStation(string place) => Below(Places[place], "Body") != null;

    /// <summary>Only hotels have an upper floor.</summary>
    public bool IsUpstairs(string place) => IsNamed(Places[place], "room_") && Places[place].Transform.Position.Y > 0;

    /// <summary>Null for a station that never runs empty.</summary>
    public int? CountStock(string place)
    {
        var units = Places[place].FindAllBelow<SpriteRenderer>(withInactive: true)
            .Where(static unit => unit.SceneObject.Name.StartsWith("Unit ", StringComparison.Ordinal))
            .ToArray();
        return units.Length == 0 ? null : units.Count(static unit => unit.SceneObject.IsActiveInTree);
    }

    private static bool IsNamed(SceneObject place, string start) =>
        place.Name.StartsWith(start, StringComparison.Ordinal);

    /// <summary>Dishes by their pictures, and suitcases by the numbers on them.</summary>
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

    /// <summary>Its blanket bears the sign of its colour.</summary>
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
            : DishesIn(bubble.Parent!).Where(dish => SlotOf(dish).Position.Y > bubble.Transform.Position.Y);
        var hasPile = Below(table, "Spot")!.Children.Any(static pile => pile.IsActive);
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

    /// <summary>Where it comes to rest.</summary>
    private static Transform SlotOf(SpriteRenderer dish) => dish.SceneObject.Parent!.Transform;

    private static int MarksOn(SceneObject place) => Below(place, "destination_queue") != null ? 1 : 0;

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

    /// <param name="IsCalling">Somebody wants to order.</param>
    /// <param name="IsMarked">Nell is on her way there.</param>
    /// <param name="Wishes">What its bubble shows.</param>
    public sealed record Table(
        string Name, bool IsFree, bool HasPile, bool IsCalling, bool IsMarked, string[] Wishes, int Chairs,
        bool IsBroken)
    {
        /// <summary>A tap has it cleaned.</summary>
        public bool IsUntidy { get; init; }

        /// <summary>Of a room.</summary>
        public string Colour { get; init; } = "";
    }

    /// <param name="Buttons">Named after what they order.</param>
    public sealed record Maker(SceneObject[] Buttons, bool IsResting);

    /// <param name="Label">One of those of <see cref="OvenView"/>.</param>
    public sealed record Oven(string Place, string Label, bool IsMarked);
}

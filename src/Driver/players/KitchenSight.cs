using Marrowick.Engine;
using Marrowick.Game;
using static Marrowick.Driver.DinerSight;

namespace Marrowick.Driver;

/// <summary>State of a kitchen, read from what is drawn and never from the level's entities.</summary>
internal sealed class KitchenSight
{
    private const string Guest = "guest_";

    private readonly VenueMenu m_Menu;
    private readonly Dictionary<string, SceneObject> m_Roots;

    public KitchenSight(Scene kitchen, VenueMenu menu)
    {
        m_Menu = menu;
        m_Roots = kitchen.Roots.DistinctBy(static root => root.Name).ToDictionary(static root => root.Name);
        Places = [.. m_Roots.Keys.Where(name => menu.MadeAt(name).Length > 0 || Find(name) is not null)
            .Where(static name => name.StartsWith('v'))];
        Orders = m_Roots.Keys.Where(static name => name.StartsWith(Guest, StringComparison.Ordinal))
            .ToDictionary(static name => name, name => LacksOf(name[Guest.Length..]));
    }

    /// <summary>Places where something can be done.</summary>
    public string[] Places { get; }

    /// <summary>Missing things by guest.</summary>
    public IReadOnlyDictionary<string, int[]> Orders { get; }

    public SceneObject this[string place] => m_Roots[place];

    /// <summary>Returns whether the station was bought; others are covered by a cloth.</summary>
    public bool IsOpen(string place) => Below(m_Roots[place], "Body") != null;

    /// <summary>Whether the place only shows a number of things.</summary>
    public bool IsCounter(string place) => Below(m_Roots[place], "Count") != null;

    /// <summary>Whether it is filled by holding it.</summary>
    public bool IsFilledByHand(string place) => Below(m_Roots[place], "Glass 1") != null
        && m_Menu.SourcesOf(m_Menu.MadeAt(place)[0])
            .Any(source => source.Place == place && source.Ingredients.Length == 0);

    /// <summary>Thing that lies there; null for nothing.</summary>
    public int? Find(string place) => !IsCounter(place) ? ThingsOn(m_Roots[place]).Cast<int?>().FirstOrDefault()
        : Below(m_Roots[place], "Number")!.GetComponent<WorldLabel>()!.Text is "" or "0" ? null
        : m_Menu.MadeAt(place)[0];

    /// <summary>Whether something is being fried, boiled or poured there.</summary>
    public bool IsBusy(string place) =>
        m_Roots[place].FindBelow<FlashAnimController>() is var looks && looks != null
        && looks.CurrentLabelName == "work";

    /// <summary>Start and end of the swipe it needs; null for places that are tapped.</summary>
    public (SceneObject From, SceneObject To)? FindStroke(string place)
    {
        var (from, to) = (Below(m_Roots[place], "Bottom"), Below(m_Roots[place], "Top"));
        return from == null || to == null ? null : (from, to);
    }

    /// <summary>Place with a ring around it.</summary>
    public string? FindHint() => m_Roots.Keys.FirstOrDefault(place =>
        Below(m_Roots[place], "Hint") is var hint && hint != null && hint.Children.Any(static ring => ring.IsActive));

    private int[] LacksOf(string number)
    {
        var lacks = ThingsOn(m_Roots[Guest + number]).ToList();
        foreach (var dish in ThingsOn(m_Roots[$"tray_{number}"]))
            lacks.Remove(dish);
        return [.. lacks];
    }

    /// <summary>Things on an object, including the parts of dishes.</summary>
    private IEnumerable<int> ThingsOn(SceneObject top)
    {
        if (!top.IsActive || top.Transform.Scale.X < 0.01f)
            return [];
        return Shows(top)
            ? m_Menu.Join([.. PartsOf(top)]) is { } whole ? [whole] : []
            : top.Children.SelectMany(ThingsOn);
    }

    private IEnumerable<string> PartsOf(SceneObject dish) => dish.FindAllBelow<SpriteRenderer>()
        .Where(part => Shows(part.SceneObject))
        .Select(static part => part.Sprite!.Name);

    private bool Shows(SceneObject found) => found.GetComponent<SpriteRenderer>() is var picture && picture != null
        && picture.Sprite != null && m_Menu.Has(picture.Sprite.Name);
}

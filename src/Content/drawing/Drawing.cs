using System.Numerics;
using System.Xml.Linq;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// One drawing with all that it is made of. Measures are pixels of a screen of 1600 by 1000, y down, from the drawing's
/// own origin.
/// </summary>
/// <param name="Document">An SVG document of its own, without a size.</param>
/// <param name="Facts">What the drawing tells about itself: its data- attributes, without that word.</param>
internal sealed record Drawing(string Name, XElement Document, IReadOnlyDictionary<string, string> Facts)
{
    /// <summary>Sharp on a screen twice as wide, and still good when the thing is shown a little larger.</summary>
    private const float UsualDensity = 2;

    private const string From = "from";

    /// <summary>Pixels of the picture for each pixel of the drawing.</summary>
    public float Density => Numbers("density") is [var density] ? density : UsualDensity;

    /// <summary>Cuts the picture here, instead of where the drawing ends.</summary>
    public Rect? Area => RectOf("area");

    /// <summary>The part that grows when the picture is stretched. None: all of it.</summary>
    public Rect? Stretch => RectOf("stretch");

    /// <summary>
    /// What the thing takes up in a layout, from the origin; shadow, contour and ornaments hang over it. Zero for
    /// things that are placed by their origin.
    /// </summary>
    public Vector2 Frame => Numbers("frame") is [var width, var height] ? new Vector2(width, height) : default;

    /// <summary>
    /// An empty group that says data-from="town" stands for the drawing of that name in the folder "town", and
    /// data-from="town big-tree" for one of another name. What else it tells about itself holds over what that tells.
    /// </summary>
    /// <param name="find">Gives a drawing of another feature, by both names.</param>
    public Drawing Borrow(Func<string, string, Drawing> find)
    {
        if (!Facts.TryGetValue(From, out var place))
            return this;
        var words = place.Split(' ');
        var lent = find(words[0], words.ElementAtOrDefault(1) ?? Name);
        if (lent.Facts.ContainsKey(From))
            throw new InvalidDataException($"{words[0]} has {lent.Name} from elsewhere too. Take it from there.");
        var facts = lent.Facts.Concat(Facts.Where(fact => fact.Key != From))
            .GroupBy(fact => fact.Key, fact => fact.Value).ToDictionary(fact => fact.Key, fact => fact.Last());
        return lent with { Name = Name, Facts = facts };
    }

    /// <summary>Where something else hangs on it.</summary>
    public Vector2 Joint(string name) => Numbers(name) is [var x, var y]
        ? new Vector2(x, y)
        : throw new InvalidDataException($"The drawing {Name} does not say where its {name} is.");

    private Rect? RectOf(string fact) =>
        Numbers(fact) is [var x, var y, var width, var height] ? new Rect(x, y, width, height) : null;

    private float[] Numbers(string fact) => Facts.TryGetValue(fact, out var text)
        ? [.. text.Split(' ').Select(number => float.Parse(number))]
        : [];
}

using System.Numerics;
using System.Xml.Linq;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Drawing with everything it is made of. Measures are pixels of a 1600 by 1000 screen, y down, from the drawing's
/// origin.
/// </summary>
/// <param name="Document">Complete SVG document without a size.</param>
/// <param name="Facts">Data attributes of the drawing, without the prefix "data-".</param>
internal sealed record Drawing(string Name, XElement Document, IReadOnlyDictionary<string, string> Facts)
{
    /// <summary>Sharp on a screen twice as wide, and good enough when shown slightly enlarged.</summary>
    private const float UsualDensity = 2;

    private const string From = "from";

    /// <summary>Picture pixels per drawing pixel.</summary>
    public float Density => Numbers("density") is [var density] ? density : UsualDensity;

    /// <summary>Crops the picture; null for the extent of the drawing.</summary>
    public Rect? Area => RectOf("area");

    /// <summary>Part that grows when the picture is stretched; null for all of it.</summary>
    public Rect? Stretch => RectOf("stretch");

    /// <summary>
    /// Size in a layout, from the origin. Shadow, contour and ornaments may hang over it. Zero for things that are
    /// placed by their origin.
    /// </summary>
    public Vector2 Frame => Numbers("frame") is [var width, var height] ? new Vector2(width, height) : default;

    /// <summary>
    /// Replaces an empty group with data-from="town" by the drawing of the same name in the folder "town";
    /// data-from="town big-tree" names another drawing. Data attributes of the group override those of the drawing.
    /// </summary>
    /// <param name="find">Returns a drawing by feature and name.</param>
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

    /// <summary>Attachment point for another object.</summary>
    public Vector2 Joint(string name) => Numbers(name) is [var x, var y]
        ? new Vector2(x, y)
        : throw new InvalidDataException($"The drawing {Name} does not say where its {name} is.");

    private Rect? RectOf(string fact) =>
        Numbers(fact) is [var x, var y, var width, var height] ? new Rect(x, y, width, height) : null;

    private float[] Numbers(string fact) => Facts.TryGetValue(fact, out var text)
        ? [.. text.Split(' ').Select(number => float.Parse(number))]
        : [];
}

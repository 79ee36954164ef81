using System.Xml.Linq;

namespace Marrowick.Content;

/// <summary>Input from which a feature makes its atlas.</summary>
/// <param name="name">Name of the atlas.</param>
/// <param name="drawingsOf">Returns the drawings of another feature by its name.</param>
internal sealed class DrawingSource(DrawingDocuments documents, string name, Func<string, Drawing[]> drawingsOf)
{
    /// <summary>Reads the drawings in the feature's folder.</summary>
    /// <param name="more">Additional SVG documents, such as generated ones.</param>
    public IEnumerable<Drawing> Read(params IEnumerable<XElement> more) =>
        new DrawingSet(documents.Read(name).Concat(more), documents.Shared).Drawings;

    /// <summary>Reads the drawings of a sibling atlas: "things" for the folder "drawings/things".</summary>
    public IEnumerable<Drawing> ReadPart(string part) =>
        new DrawingSet(documents.Read($"{name}/{part}"), documents.Shared).Drawings;

    /// <summary>Includes drawings that the other feature makes in code.</summary>
    public Drawing[] DrawingsOf(string feature) => drawingsOf(feature);

    public Drawing Find(string feature, string drawing) =>
        Array.Find(drawingsOf(feature), one => one.Name == drawing)
        ?? throw new InvalidDataException($"{feature} has no drawing named {drawing}.");
}

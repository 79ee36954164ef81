/*
 * Paints the portraits by asking each guest's content for its own and adding two of the cook, and
 * puts the feature's bundle into the Shift set.
 */
namespace Marrowick.Content;

/// <summary>Portraits of all guests in each of their outfits, named like "odette-sunday", and of the cook.</summary>
internal sealed class PortraitsContent() : FeatureContent("portraits")
{
    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        MakeAll().OfType<GuestContent>().SelectMany(guest => guest.PaintPortraits(source.DrawingsOf(guest.Name)))
            .Append(PaintCook(source, "cook", "default"))
            .Append(PaintCook(source, "cook-gala", "gala"));

    public override void Add(ContentBuild build) => build.AssetSets.Add(AssetSets.Shift, $"bundle_{Name}");

    /// <summary>
    /// For "cook-gala" and "gala" it paints "otis-gala" from drawings named "cook-gala-" plus the
    /// part; a part without a drawing comes back as null.
    /// </summary>
    private static Drawing PaintCook(DrawingSource source, string figure, string clothes)
    {
        var own = source.DrawingsOf(figure);
        return Portrait.Paint(
            $"otis-{clothes}", 0.5f, part => Array.Find(own, drawing => drawing.Name == $"{figure}-{part}"));
    }
}

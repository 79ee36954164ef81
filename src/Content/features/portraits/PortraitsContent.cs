namespace Marrowick.Content;

/// <summary>Portraits of all guests in each of their outfits, named like "odette-sunday", and one of the cook.</summary>
internal sealed class PortraitsContent() : FeatureContent("portraits")
{
    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        MakeAll().OfType<GuestContent>().SelectMany(guest => guest.PaintPortraits(source.DrawingsOf(guest.Name)))
            .Append(PaintCook(source.DrawingsOf("cook")));

    public override void Add(ContentBuild build) => build.AssetSets.Add(AssetSets.Shift, $"bundle_{Name}");

    private static Drawing PaintCook(Drawing[] own) =>
        Portrait.Paint("otis-default", 0.5f, part => Array.Find(own, drawing => drawing.Name == $"cook-{part}"));
}

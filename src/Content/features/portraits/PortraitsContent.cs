namespace Marrowick.Content;

/// <summary>Portraits of all guests in each of their outfits, named like "odette-sunday".</summary>
internal sealed class PortraitsContent() : FeatureContent("portraits")
{
    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        MakeAll().OfType<GuestContent>().SelectMany(guest => guest.PaintPortraits(source.DrawingsOf(guest.Name)));

    public override void Add(ContentBuild build) => build.AssetSets.Add(AssetSets.Shift, $"bundle_{Name}");
}

/*
 * Supplies the coin frames as drawings, and fills one bundle, listed in the asset set of the
 * shift, with both the general effects and the celebrations.
 */
using System.Xml.Linq;

namespace Marrowick.Content;

/// <summary>Particle effects of all venues.</summary>
internal sealed class EffectsContent() : FeatureContent("effects")
{
    private const string Bundle = "bundle_particles_effects";

    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        source.Read(XElement.Parse(CoinDrawings.Write()));

    public override void Add(ContentBuild build)
    {
        var bundle = build.Bundle(Bundle);
        build.AssetSets.Add(AssetSets.Shift, Bundle);
        new Effects(build.Art(Name)).AddTo(bundle);
        // Takes its confetti from the kit, not from this feature's art.
        new Celebration(build.Kit).AddTo(bundle);
    }
}

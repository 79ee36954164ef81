/*
 * Adds the energy feature by having EnergyScene build its window.
 */
namespace Marrowick.Content;

internal sealed class EnergyContent() : FeatureContent("energy")
{
    public override void Add(ContentBuild build) => new EnergyScene(build).Add();
}

namespace Marrowick.Content;

/// <summary>Windows about the player's energy.</summary>
internal sealed class EnergyContent() : FeatureContent("energy")
{
    public override void Add(ContentBuild build) => new EnergyScene(build).Add();
}

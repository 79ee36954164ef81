namespace Marrowick.Content;

/// <summary>What a player sees who has no energy, or wants to know how much.</summary>
internal sealed class EnergyContent() : FeatureContent("energy")
{
    public override void Add(ContentBuild build) => new EnergyScene(build).Add();
}

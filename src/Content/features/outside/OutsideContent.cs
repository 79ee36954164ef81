namespace Marrowick.Content;

/// <summary>What would need somebody outside of the game. Only the trial "outside" leads there.</summary>
internal sealed class OutsideContent() : FeatureContent("outside")
{
    public override void Add(ContentBuild build) => new SweepstakesScene(build).Add();
}

namespace Marrowick.Content;

/// <summary>What would need somebody outside of the game. Nothing leads there, but for the trial "outside".</summary>
internal sealed class OutsideContent() : FeatureContent("outside")
{
    public override void Add(ContentBuild build) => new SweepstakesScene(build).Add();
}

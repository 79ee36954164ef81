namespace Marrowick.Content;

/// <summary>Catalogue of everything that can be built in town.</summary>
internal sealed class CatalogContent() : FeatureContent("catalog")
{
    public override void Add(ContentBuild build) => new CatalogScene(build, build.Art(Name)).Add();
}

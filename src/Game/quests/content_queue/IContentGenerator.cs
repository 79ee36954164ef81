namespace Marrowick.Game;

/// <summary>Creates the popups for a placement, if there is a reason to show them.</summary>
public interface IContentGenerator
{
    void OnActivate() { }

    void OnDeactivate() { }

    /// <param name="outputContent">List to add to. It belongs to the caller.</param>
    void Generate(Placement placement, DateTime now, List<IContent> outputContent);
}

namespace Marrowick.Game;

/// <summary>Makes what a placement asks for, if there is a reason to show it.</summary>
public interface IContentGenerator
{
    void OnActivate() { }

    void OnDeactivate() { }

    /// <param name="outputContent">To be added to. The list belongs to the caller.</param>
    void Generate(Placement placement, DateTime now, List<IContent> outputContent);
}

namespace Marrowick.Content;

/// <summary>
/// What one tool adds to a page of the cheats. The build finds all classes of this kind by itself; on a page they lie
/// in the order of their names.
/// </summary>
/// <param name="caption">Above it.</param>
internal abstract class CheatsPart(CheatsPart.On page, string caption)
{
    public enum On
    {
        Player,
        Levels,
        Features,
        Services,
        Map,
    }

    public On Page => page;

    public string Caption => caption;

    /// <summary>The lowest comes first on the page.</summary>
    public virtual int Order => 0;

    public abstract void Add(ToolPage page, ContentBuild build);
}

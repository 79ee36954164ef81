namespace Marrowick.Content;

/// <summary>Tool on a page of the cheats. The build finds all subclasses and orders them by name.</summary>
/// <param name="caption">Caption above the tool.</param>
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

    /// <summary>Tools are sorted by this number first, in ascending order.</summary>
    public virtual int Order => 0;

    public abstract void Add(ToolPage page, ContentBuild build);
}

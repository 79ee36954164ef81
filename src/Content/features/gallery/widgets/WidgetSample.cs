namespace Marrowick.Content;

/// <summary>
/// A card of the gallery of widgets. The build finds all classes of this kind by itself; they lie in the order of their
/// names.
/// </summary>
internal abstract class WidgetSample(string title)
{
    public const float Width = 372, Height = 290;

    public string Title => title;

    /// <param name="card">Free from 44 on downwards.</param>
    public abstract void Add(Pane card, ContentBuild build);

    public static IEnumerable<WidgetSample> MakeAll() =>
        from type in typeof(WidgetSample).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(WidgetSample)) && !type.IsAbstract
        orderby type.Name
        select (WidgetSample)Activator.CreateInstance(type)!;
}

namespace Marrowick.Content;

/// <summary>Card in the gallery of widgets. The build finds all subclasses and orders them by name.</summary>
internal abstract class WidgetSample(string title)
{
    public const float Width = 372, Height = 290;

    public string Title => title;

    /// <param name="card">Free below y = 44.</param>
    public abstract void Add(Pane card, ContentBuild build);

    public static IEnumerable<WidgetSample> MakeAll() =>
        from type in typeof(WidgetSample).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(WidgetSample)) && !type.IsAbstract
        orderby type.Name
        select (WidgetSample)Activator.CreateInstance(type)!;
}

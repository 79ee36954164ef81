using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// What one folder of this project brings into the game. The build finds all classes of this kind by itself, and the
/// drawings, texts, sounds and tables beside them by their names. No order of features is to be relied on: whatever
/// one needs of another it asks the <see cref="ContentBuild"/> for.
/// </summary>
/// <param name="name">That of the folder.</param>
internal abstract class FeatureContent(string name)
{
    public string Name => name;

    /// <summary>Its drawings are there twice: see <see cref="CloseUp"/>.</summary>
    public virtual bool HasCloseUps => false;

    /// <summary>Adds its scenes, templates and data assets.</summary>
    public virtual void Add(ContentBuild build) { }

    /// <summary>
    /// All drawings of its atlas. For a feature whose code draws some, or changes some. Called from any thread.
    /// </summary>
    public virtual IEnumerable<Drawing> Draw(DrawingSource source) => source.Read();

    /// <summary>Fills in what follows from the tables of all features. Called from any thread.</summary>
    public virtual void Complete(Configuration tables) { }

    /// <summary>Tells what must hold in its tables, besides what holds in all.</summary>
    public virtual void Check(ConfigurationCheck check) { }

    /// <summary>Reads all that its tables have for the server only, as the server does.</summary>
    public virtual void ReadAsServer(DictParser tables) { }

    /// <summary>A new one of each class, in the order of their names.</summary>
    public static IReadOnlyList<FeatureContent> MakeAll()
    {
        var all = new SortedDictionary<string, FeatureContent>(StringComparer.Ordinal);
        foreach (var type in typeof(FeatureContent).Assembly.GetTypes())
        {
            if (!type.IsSubclassOf(typeof(FeatureContent)) || type.IsAbstract)
                continue;
            var made = (FeatureContent)Activator.CreateInstance(type)!;
            if (!all.TryAdd(made.Name, made))
                throw new InvalidOperationException($"{all[made.Name]} and {made} are both for the folder {made.Name}.");
        }
        return [.. all.Values];
    }

    /// <summary>Its file: that has the name of the class.</summary>
    public override string ToString() => $"{GetType().Name}.cs";
}

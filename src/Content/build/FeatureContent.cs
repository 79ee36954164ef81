using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Content that one folder of this project adds to the game. The build finds all subclasses, and the drawings, texts,
/// sounds and tables beside them, by name. The order of features is undefined: get another feature from the
/// <see cref="ContentBuild"/>.
/// </summary>
/// <param name="name">Name of the folder.</param>
internal abstract class FeatureContent(string name)
{
    public string Name => name;

    /// <summary>Draws everything at a second, larger size too: see <see cref="CloseUp"/>.</summary>
    public virtual bool HasCloseUps => false;

    /// <summary>Adds scenes, templates and data assets.</summary>
    public virtual void Add(ContentBuild build) { }

    /// <summary>
    /// Returns all drawings of the atlas. Override it to draw or change some in code. Called from any thread.
    /// </summary>
    public virtual IEnumerable<Drawing> Draw(DrawingSource source) => source.Read();

    /// <summary>Fills in rows that follow from the tables of all features. Called from any thread.</summary>
    public virtual void Complete(Configuration tables) { }

    /// <summary>Adds rules for the tables of this feature to those that hold for every table.</summary>
    public virtual void Check(ConfigurationCheck check) { }

    /// <summary>Reads the server-only tables in the way the server does.</summary>
    public virtual void ReadAsServer(DictParser tables) { }

    /// <summary>Creates an instance of each subclass, ordered by name.</summary>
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

    /// <summary>File name of the class, for messages.</summary>
    public override string ToString() => $"{GetType().Name}.cs";
}

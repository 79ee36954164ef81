namespace Marrowick.Engine;

public sealed partial class SceneList
{
    /// <summary>Finds the first component of a type in all scenes, in list order, then among the survivors.</summary>
    public T? Find<T>(bool withInactive = false) where T : class
    {
        foreach (var scene in m_Scenes)
        {
            if (scene.Find<T>(withInactive) is { } found)
                return found;
        }
        return m_Survivors.Find<T>(withInactive);
    }

    public List<T> FindAll<T>(bool withInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var scene in m_Scenes)
            scene.Collect(found, withInactive);
        m_Survivors.Collect(found, withInactive);
        return found;
    }

    /// <summary>
    /// Finds all components of a type, including inactive ones, those in scenes that are being loaded or unloaded, and
    /// lastly those in templates that were loaded from open bundles.
    /// </summary>
    public List<T> FindAllExisting<T>() where T : class
    {
        var found = FindAll<T>(withInactive: true);
        foreach (var template in m_Host.Bundles.LoadedTemplates)
            template.CollectBelow(found, withInactive: true);
        return found;
    }

    /// <summary>
    /// Finds the first active object by name, or by a path from a root when the argument contains "/".
    /// </summary>
    public SceneObject? FindObject(string nameOrPath) => nameOrPath.Contains('/')
        ? FirstActive(static (o, path) => path.EndsWith(o.Name, StringComparison.Ordinal) && o.Path == path, nameOrPath)
        : FirstActive(static (o, name) => o.Name == name, nameOrPath);

    public SceneObject? FindTagged(string tag) => FirstActive(static (o, t) => o.Tag == t, tag);

    public List<SceneObject> FindAllTagged(string tag)
    {
        var found = new List<SceneObject>();
        FirstActive(
            (o, t) =>
            {
                if (o.Tag == t)
                    found.Add(o);
                // False continues the search.
                return false;
            },
            tag);
        return found;
    }

    /// <summary>True when a search over all scenes finds the first object earlier than the second.</summary>
    internal bool IsBefore(SceneObject searched, SceneObject other) => ReferenceEquals(searched.Scene, other.Scene)
        ? other.ComesAfter(searched)
        : PlaceOf(searched.Scene) < PlaceOf(other.Scene);

    /// <summary>
    /// Reports an event to every component, active or not, that has had its first hook and not its last.
    /// </summary>
    internal void TellEveryone(Action<Component> report)
    {
        foreach (var component in FindAll<Component>(withInactive: true))
        {
            if (component.IsAlive)
                Guard.Run(component, report);
        }
    }

    /// <summary>Survivors come last, as they are in no list.</summary>
    private uint PlaceOf(Scene? scene) => scene is null ? uint.MaxValue : (uint)m_Scenes.IndexOf(scene);

    private SceneObject? FirstActive(Func<SceneObject, string, bool> fits, string text)
    {
        foreach (var scene in m_Scenes)
        {
            if (scene.FirstActive(fits, text) is { } found)
                return found;
        }
        return m_Survivors.FirstActive(fits, text);
    }
}

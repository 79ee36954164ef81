namespace Marrowick.Engine;

public sealed partial class SceneList
{
    /// <summary>The first component of a kind over all scenes in list order, then the survivors.</summary>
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
    /// All that exist anywhere: also inactive ones, in scenes that are still coming or on their way out, and last those
    /// in the templates that were loaded out of open bundles.
    /// </summary>
    public List<T> FindAllExisting<T>() where T : class
    {
        var found = FindAll<T>(withInactive: true);
        foreach (var template in m_Host.Bundles.LoadedTemplates)
            template.CollectBelow(found, withInactive: true);
        return found;
    }

    /// <summary>The first active object of a name; with "/" a path from a root.</summary>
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
                // Goes on to the next.
                return false;
            },
            tag);
        return found;
    }

    /// <summary>Whether a search over all scenes meets it earlier than the other.</summary>
    internal bool IsBefore(SceneObject searched, SceneObject other) => ReferenceEquals(searched.Scene, other.Scene)
        ? other.ComesAfter(searched)
        : PlaceOf(searched.Scene) < PlaceOf(other.Scene);

    /// <summary>
    /// Reports something to every component between its first hook and its last, whether active or not.
    /// </summary>
    internal void TellEveryone(Action<Component> report)
    {
        foreach (var component in FindAll<Component>(withInactive: true))
        {
            if (component.IsAlive)
                Guard.Run(component, report);
        }
    }

    /// <summary>The survivors, which are in no list, come last.</summary>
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

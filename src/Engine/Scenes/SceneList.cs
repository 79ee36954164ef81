namespace Marrowick.Engine;

/// <summary>
/// The scenes in the order of their load requests, and the objects that outlive them.
/// Loads and unloads are carried out one by one, in the scene stage of a frame.
/// </summary>
public sealed class SceneList
{
    private readonly EngineHost m_Host;
    private readonly List<Scene> m_Scenes = [];
    private readonly Scene m_Survivors = new("", "", -1) { IsLoaded = true };
    private readonly Queue<SceneOperation> m_Operations = new();
    private Scene? m_Active;

    internal SceneList(EngineHost host) => m_Host = host;

    public event Action<Scene, SceneLoadMode>? SceneLoaded;

    public event Action<Scene>? SceneUnloaded;

    /// <summary>The scene before (none at the first) and the scene now.</summary>
    public event Action<Scene?, Scene>? ActiveSceneChanged;

    /// <summary>Where scenes are looked for, first match wins.</summary>
    public IList<ISceneSource> Sources { get; } = [];

    public IReadOnlyList<Scene> All => m_Scenes;

    /// <summary>New roots land here. Setting it tells the listeners before the call returns.</summary>
    public Scene? Active
    {
        get => m_Active;
        set
        {
            if (value is null || !m_Scenes.Contains(value))
                Log.Error($"The scene {value?.Name} cannot be made active: it is not in the list.");
            else if (!ReferenceEquals(m_Active, value))
                Activate(value);
        }
    }

    /// <summary>Objects that outlive every scene; they are not part of the list.</summary>
    public IReadOnlyList<SceneObject> Survivors => m_Survivors.Roots;

    internal Scene PlaceForNewRoots => m_Active ?? m_Survivors;

    /// <summary>Null when no source knows the scene.</summary>
    public SceneOperation? Load(string nameOrPath, SceneLoadMode mode = SceneLoadMode.Single)
    {
        foreach (var source in Sources)
        {
            if (source.FindScene(nameOrPath) is { } definition)
                return Load(definition, mode);
        }
        Log.Error($"There is no scene named {nameOrPath}.");
        return null;
    }

    public SceneOperation Load(SceneDefinition definition, SceneLoadMode mode = SceneLoadMode.Single)
    {
        var scene = new Scene(definition.Name, definition.Path, definition.BuildNumber);
        var operation = new SceneOperation(scene, definition, mode);
        m_Scenes.Add(scene);
        m_Operations.Enqueue(operation);
        m_Host.Workers.Run(
            () =>
            {
                definition.Prepare();
                return true;
            },
            _ => operation.IsPrepared = true,
            fault =>
            {
                operation.Fault = fault;
                operation.IsPrepared = true;
            });
        return operation;
    }

    /// <summary>Null for a scene that is gone or going, and for the last one.</summary>
    public SceneOperation? Unload(Scene scene)
    {
        if (!scene.IsLoaded || !m_Scenes.Contains(scene))
            return null;
        if (!m_Scenes.Exists(other => other.IsLoaded && !ReferenceEquals(other, scene)))
        {
            Log.Error($"{scene.Name} is the last scene and stays.");
            return null;
        }
        scene.IsLoaded = false;
        var operation = new SceneOperation(scene, null, SceneLoadMode.Additive) { IsPrepared = true };
        m_Operations.Enqueue(operation);
        return operation;
    }

    /// <summary>Lets a root, with all below it, outlive its scene.</summary>
    public void MakeSurvivor(SceneObject root)
    {
        if (root.Parent is not null || root.Stage != ObjectStage.Live)
            Log.Error($"{root.Path} is no root of a scene and cannot outlive it.");
        else
            root.MoveToScene(m_Survivors);
    }

    /// <summary>The first component of a kind over all scenes in list order, then the survivors.</summary>
    public T? Find<T>(bool withInactive = false) where T : class
    {
        foreach (var scene in Places())
        {
            if (scene.Find<T>(withInactive) is { } found)
                return found;
        }
        return null;
    }

    public List<T> FindAll<T>(bool withInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var scene in Places())
            found.AddRange(scene.FindAll<T>(withInactive));
        return found;
    }

    /// <summary>The first active object of a name; with "/" a path from a root.</summary>
    public SceneObject? FindObject(string nameOrPath)
    {
        var slash = nameOrPath.IndexOf('/');
        if (slash < 0)
            return FirstActive(o => o.Name == nameOrPath);
        foreach (var root in Places().SelectMany(scene => scene.Roots))
        {
            if (root.IsActiveInTree && !root.IsDoomed && root.Name == nameOrPath[..slash]
                && root.FindChild(nameOrPath[(slash + 1)..]) is { IsActiveInTree: true } found)
                return found;
        }
        return null;
    }

    public SceneObject? FindTagged(string tag) => FirstActive(o => o.Tag == tag);

    public List<SceneObject> FindAllTagged(string tag) => ActiveObjects().Where(o => o.Tag == tag).ToList();

    /// <summary>All components of all scenes and survivors, whether active or not.</summary>
    internal List<Component> EveryComponent() => FindAll<Component>(withInactive: true);

    /// <summary>Carries out what was asked for before this frame and is ready, in order.</summary>
    internal void Process()
    {
        for (var count = m_Operations.Count; count > 0 && m_Operations.Peek().IsPrepared; count--)
        {
            var operation = m_Operations.Dequeue();
            if (operation.Definition is null)
                CarryOutUnload(operation);
            else if (operation.Fault is { } fault)
                Fail(operation, fault);
            else
                CarryOutLoad(operation, operation.Definition);
        }
    }

    /// <summary>The end of the program: the newest scene goes first, the survivors last.</summary>
    internal void CloseAll()
    {
        for (var i = m_Scenes.Count - 1; i >= 0; i--)
            DestroyRoots(m_Scenes[i]);
        DestroyRoots(m_Survivors);
        m_Scenes.Clear();
        m_Active = null;
    }

    private void CarryOutLoad(SceneOperation operation, SceneDefinition definition)
    {
        var scene = operation.Scene;
        var previous = m_Active;
        if (operation.Mode == SceneLoadMode.Single)
            Replace(scene);

        IReadOnlyList<SceneObject> roots = [];
        var failed = false;
        try
        {
            roots = definition.Build();
        }
        catch (Exception fault)
        {
            failed = true;
            Log.Error($"The scene {scene.Name} could not be built", fault);
            // After a single load the old scenes are gone: the new one stays, empty, so that the game can go on.
            if (operation.Mode == SceneLoadMode.Additive)
                m_Scenes.Remove(scene);
        }

        foreach (var root in roots)
            root.JoinComingScene(m_Host, scene);
        foreach (var root in roots)
            root.PrepareActivity();
        SceneObject.BringUp(roots);
        scene.IsLoaded = m_Scenes.Contains(scene);
        if (operation.Mode == SceneLoadMode.Single && ReferenceEquals(m_Active, scene))
            Guard.Raise(ActiveSceneChanged, listener => listener(previous, scene));
        if (!failed)
            Guard.Raise(SceneLoaded, listener => listener(scene, operation.Mode));
        operation.End(failed);
    }

    /// <summary>The old scenes die and leave; the new one is active before its first hook runs.</summary>
    private void Replace(Scene scene)
    {
        var old = m_Scenes.Where(s => !ReferenceEquals(s, scene) && !IsAwaited(s)).ToList();
        foreach (var gone in old)
        {
            gone.IsLoaded = false;
            DestroyRoots(gone);
        }
        // A last hook may have made new roots in a scene that was already empty.
        old.ForEach(DestroyRoots);
        m_Scenes.RemoveAll(old.Contains);
        m_Active = scene;
        foreach (var gone in old)
            Guard.Raise(SceneUnloaded, listener => listener(gone));
    }

    private bool IsAwaited(Scene scene) =>
        m_Operations.Any(o => o.Definition is not null && ReferenceEquals(o.Scene, scene));

    private void CarryOutUnload(SceneOperation operation)
    {
        var scene = operation.Scene;
        if (m_Scenes.Contains(scene))
        {
            DestroyRoots(scene);
            m_Scenes.Remove(scene);
            if (ReferenceEquals(m_Active, scene) && m_Scenes.FindLast(s => s.IsLoaded) is { } last)
                Activate(last);
            Guard.Raise(SceneUnloaded, listener => listener(scene));
        }
        operation.End();
    }

    private void Fail(SceneOperation operation, Exception fault)
    {
        Log.Error($"The scene {operation.Scene.Name} could not be loaded", fault);
        m_Scenes.Remove(operation.Scene);
        operation.End(failed: true);
    }

    private void Activate(Scene scene)
    {
        var previous = m_Active;
        m_Active = scene;
        Guard.Raise(ActiveSceneChanged, listener => listener(previous, scene));
    }

    /// <summary>Also takes what the dying objects made in their last hooks.</summary>
    private static void DestroyRoots(Scene scene)
    {
        while (scene.RootList.Count > 0)
            scene.RootList[0].DestroyNow();
    }

    private IEnumerable<Scene> Places() => m_Scenes.Append(m_Survivors);

    private SceneObject? FirstActive(Func<SceneObject, bool> fits) => ActiveObjects().FirstOrDefault(fits);

    private IEnumerable<SceneObject> ActiveObjects() =>
        Places().SelectMany(scene => scene.Roots).SelectMany(ActiveFrom);

    private static IEnumerable<SceneObject> ActiveFrom(SceneObject root)
    {
        if (!root.IsActiveInTree || root.IsDoomed)
            yield break;
        yield return root;
        foreach (var child in root.Children)
        {
            foreach (var below in ActiveFrom(child))
                yield return below;
        }
    }
}

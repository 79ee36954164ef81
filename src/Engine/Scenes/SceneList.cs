namespace Marrowick.Engine;

/// <summary>
/// All scenes in order of their load requests, and the survivors: objects that outlive scenes. Loads and unloads are
/// carried out one by one, in the scene stage of a frame.
/// </summary>
public sealed partial class SceneList
{
    private readonly EngineHost m_Host;
    private readonly List<Scene> m_Scenes = [];
    private readonly Scene m_Survivors;
    private readonly Queue<SceneOperation> m_Operations = new();
    private Scene? m_Active;

    internal SceneList(EngineHost host)
    {
        m_Host = host;
        m_Survivors = new Scene(host, "", "", -1) { IsLoaded = true };
    }

    public event Action<Scene, SceneLoadMode>? SceneLoaded;

    public event Action<Scene>? SceneUnloaded;

    /// <summary>Called with the previous scene (null for the first one) and the new one.</summary>
    public event Action<Scene?, Scene>? ActiveSceneChanged;

    /// <summary>Searched for scenes in this order; the first match wins.</summary>
    public IList<ISceneSource> Sources { get; } = [];

    public IReadOnlyList<Scene> All => m_Scenes;

    /// <summary>
    /// The scene to which new root objects are added. Setting it raises the event before the call returns.
    /// </summary>
    public Scene? Active
    {
        get => m_Active;
        set
        {
            if (ReferenceEquals(m_Active, value))
                return;
            if (value is null || !value.IsLoaded || !m_Scenes.Contains(value))
                Log.Error($"The scene {value?.Name} cannot be made active: it is not loaded.");
            else
                Activate(value);
        }
    }

    /// <summary>Objects that outlive every scene.</summary>
    public IReadOnlyList<SceneObject> Survivors => m_Survivors.Roots;

    internal Scene PlaceForNewRoots => m_Active ?? m_Survivors;

    /// <summary>Returns null when no source knows the scene.</summary>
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
        var scene = new Scene(m_Host, definition.Name, definition.Path, definition.BuildNumber);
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

    /// <summary>Returns null when the scene is not loaded, is already being unloaded, or is the last one.</summary>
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

    /// <summary>Moves a root object and its descendants to another scene of the list.</summary>
    public void Move(SceneObject root, Scene scene)
    {
        if (!root.CanMove())
            return;
        if (root.Parent is not null || root.Stage != ObjectStage.Live || scene.IsClosed)
            Log.Error($"{root.Path} cannot move to {scene}: it is no root of a scene, or that scene is gone.");
        else
            root.MoveTo(scene);
    }

    /// <summary>
    /// Lets a root object and its descendants outlive their scene. Has no effect once the game is ending.
    /// </summary>
    public void MakeSurvivor(SceneObject root)
    {
        if (!m_Survivors.IsClosed)
            Move(root, m_Survivors);
    }

    /// <summary>Carries out the prepared operations that were requested before this frame, in order.</summary>
    internal void Process()
    {
        for (var count = m_Operations.Count; count > 0 && m_Operations.Peek().IsPrepared; count--)
        {
            var operation = m_Operations.Dequeue();
            if (operation.Definition is { } definition)
                CarryOutLoad(operation, definition);
            else
                CarryOutUnload(operation);
        }
    }

    /// <summary>Prevents anything new from being created or enabled in any scene.</summary>
    internal void Close()
    {
        m_Scenes.ForEach(static scene => scene.IsClosed = true);
        m_Survivors.IsClosed = true;
    }

    /// <summary>Destroys all scenes at the end of the program: the newest first, the survivors last.</summary>
    internal void EndAll()
    {
        for (var i = m_Scenes.Count - 1; i >= 0; i--)
            End([m_Scenes[i]]);
        End([m_Survivors]);
    }

    private void CarryOutLoad(SceneOperation operation, SceneDefinition definition)
    {
        var scene = operation.Scene;
        if (operation.Fault is { } unreadable)
        {
            Fail(operation, unreadable);
            return;
        }

        var previous = m_Active;
        if (operation.Mode == SceneLoadMode.Single)
            Replace(scene);
        m_Active ??= scene;
        var takesOver = ReferenceEquals(m_Active, scene);

        var fault = Fill(scene, definition);
        scene.IsLoaded = fault is null || takesOver;
        if (takesOver && ReferenceEquals(m_Active, scene))
            Guard.Raise(ActiveSceneChanged, listener => listener(previous, scene));
        if (fault is not null)
        {
            Fail(operation, fault);
            return;
        }
        Guard.Raise(SceneLoaded, listener => listener(scene, operation.Mode));
        operation.End();
    }

    private static Exception? Fill(Scene scene, SceneDefinition definition)
    {
        try
        {
            SceneObject.Fill(scene, definition.Build());
            return null;
        }
        catch (Exception fault)
        {
            return fault;
        }
    }

    /// <summary>Destroys the old scenes. The new one is active before its first hook runs.</summary>
    private void Replace(Scene scene)
    {
        var old = m_Scenes.FindAll(s => !ReferenceEquals(s, scene) && !IsAwaited(s));
        old.ForEach(static s => s.IsLoaded = false);
        End(old);
        m_Scenes.RemoveAll(old.Contains);
        m_Host.Drawing.LeavePlace();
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
            End([scene]);
            m_Scenes.Remove(scene);
            if (ReferenceEquals(m_Active, scene) && m_Scenes.FindLast(s => s.IsLoaded) is { } last)
                Activate(last);
            Guard.Raise(SceneUnloaded, listener => listener(scene));
        }
        operation.End();
    }

    /// <summary>
    /// If the failed scene has already replaced the others, it stays as an empty scene, so that the game can go on.
    /// </summary>
    private void Fail(SceneOperation operation, Exception fault)
    {
        var scene = operation.Scene;
        DataFault.Log($"The scene {scene} could not be loaded", fault);
        if (!scene.IsLoaded)
        {
            // Other code may already have added objects to it.
            End([scene]);
            m_Scenes.Remove(scene);
        }
        operation.End(failed: true);
    }

    private void Activate(Scene scene)
    {
        var previous = m_Active;
        m_Active = scene;
        Guard.Raise(ActiveSceneChanged, listener => listener(previous, scene));
    }

    /// <summary>
    /// Repeats until the scenes are empty. Objects created by last hooks are still started once, and destroyed too;
    /// those that they create in turn are not started.
    /// </summary>
    private static void End(List<Scene> scenes)
    {
        do
        {
            foreach (var scene in scenes)
                SceneObject.End([.. scene.RootList]);
            scenes.ForEach(static scene => scene.IsClosed = true);
        }
        while (scenes.Exists(static scene => scene.RootList.Count > 0));
    }
}

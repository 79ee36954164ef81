using System.Runtime.CompilerServices;

namespace Marrowick.Engine;

/// <summary>
/// A node of a scene tree, with a name, a transform, components and children. <see cref="Create"/> makes a live one,
/// <see cref="Draft"/> one without hooks.
/// </summary>
public sealed partial class SceneObject : EngineObject
{
    private string m_Name;
    private bool m_IsTemplate;

    private SceneObject(string name, Transform transform)
    {
        m_Name = name;
        Transform = transform;
        Transform.SceneObject = this;
        m_Components.Add(Transform);
    }

    /// <summary>Need not be unique. Tutorials, layouts and authored data look objects up by name.</summary>
    public string Name
    {
        get => m_Name;
        set
        {
            if (CanUse())
                m_Name = value;
        }
    }

    /// <summary>A label for look-ups, such as "MainCamera", or "".</summary>
    public string Tag { get; set; } = "";

    /// <summary>From 0 to 31. Cameras, rays and queries choose objects by layer.</summary>
    public int Layer { get; set; }

    public Transform Transform { get; }

    public ObjectStage Stage =>
        m_IsTemplate ? ObjectStage.Template : Scene is null ? ObjectStage.Draft : ObjectStage.Live;

    /// <summary>Null for drafts and templates.</summary>
    public Scene? Scene { get; private set; }

    /// <summary>Names from the root down, separated by slashes.</summary>
    public string Path => m_Parent is null ? m_Name : $"{m_Parent.Path}/{m_Name}";

    internal EngineHost Host => Scene?.Host ?? Runtime.Host;

    /// <summary>
    /// Creates a live object: below the parent, else at the root of the active scene. Below a draft it becomes a part
    /// of the draft.
    /// </summary>
    /// <param name="transform">See <see cref="Draft"/>.</param>
    public static SceneObject Create(string name, SceneObject? parent = null, Transform? transform = null) =>
        new SceneObject(name, transform ?? TransformUnder(parent)).PlacedUnder(parent, keepWorld: false);

    /// <summary>Creates an object that gets no hooks until it is placed or copied.</summary>
    /// <param name="transform">
    /// A transform of a special kind. By default the object gets the same kind as its parent: below a canvas, a
    /// rectangle.
    /// </param>
    public static SceneObject Draft(string name, SceneObject? parent = null, Transform? transform = null)
    {
        var made = new SceneObject(name, transform ?? TransformUnder(parent));
        if (parent is not null)
            made.SetParent(parent, keepWorld: false);
        return made;
    }

    public override string ToString() => Path;

    /// <summary>Returns false, with a log entry, for a destroyed object and for a finished template.</summary>
    internal bool CanChange([CallerMemberName] string operation = "")
    {
        if (!CanUse(operation))
            return false;
        if (!m_IsTemplate)
            return true;
        Log.Error($"{operation}: the template {Path} cannot be changed; copy it first.");
        return false;
    }

    internal void SealAsTemplate()
    {
        m_IsTemplate = true;
        foreach (var child in m_Children)
            child.SealAsTemplate();
    }

    private static Transform TransformUnder(SceneObject? parent) =>
        parent is { Transform: CanvasTransform } ? new CanvasTransform() : new Transform();

    private bool CanUse([CallerMemberName] string operation = "") => !IsGone || Guard.RefuseGone(this, operation);
}

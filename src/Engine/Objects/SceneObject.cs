using System.Runtime.CompilerServices;

namespace Marrowick.Engine;

/// <summary>
/// A node of a scene tree: a name, a placement, components and children.
/// <see cref="Create"/> makes a live one, <see cref="Draft"/> one that is still being written.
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

    /// <summary>Names need not be unique. Tutorials, layouts and authored data look objects up by them.</summary>
    public string Name
    {
        get => m_Name;
        set
        {
            if (CanUse())
                m_Name = value;
        }
    }

    /// <summary>One label for look-ups such as "MainCamera"; empty when there is none.</summary>
    public string Tag { get; set; } = "";

    /// <summary>0 to 31; cameras, rays and queries choose by it.</summary>
    public int Layer { get; set; }

    public Transform Transform { get; }

    public ObjectStage Stage =>
        m_IsTemplate ? ObjectStage.Template : Scene is null ? ObjectStage.Draft : ObjectStage.Live;

    /// <summary>The scene that holds the object; none for drafts and templates.</summary>
    public Scene? Scene { get; private set; }

    /// <summary>Names from the root down, for logs and look-ups.</summary>
    public string Path => m_Parent is null ? m_Name : $"{m_Parent.Path}/{m_Name}";

    internal EngineHost Host => Scene?.Host ?? Runtime.Host;

    /// <summary>
    /// A new live object: below the parent, else a root of the active scene. Below a draft it joins the draft.
    /// </summary>
    /// <param name="transform">See <see cref="Draft"/>.</param>
    public static SceneObject Create(string name, SceneObject? parent = null, Transform? transform = null) =>
        new SceneObject(name, transform ?? TransformUnder(parent)).PlacedUnder(parent, keepWorld: false);

    /// <summary>A new object that is still being written. It gets no hooks until it is placed or copied.</summary>
    /// <param name="transform">
    /// A placement of a special kind. Without it the object is placed like its parent: on a canvas as a rectangle.
    /// </param>
    public static SceneObject Draft(string name, SceneObject? parent = null, Transform? transform = null)
    {
        var made = new SceneObject(name, transform ?? TransformUnder(parent));
        if (parent is not null)
            made.SetParent(parent, keepWorld: false);
        return made;
    }

    public override string ToString() => Path;

    /// <summary>False for a destroyed object, and for a finished template; both are logged.</summary>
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

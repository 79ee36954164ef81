/*
 * Holds the data, frame number and optional material override, and pushes them to a drawing
 * component that is looked up when first needed. The setters skip equal values and otherwise go
 * through Init, UpdateMesh or UpdateMaterial, while subclasses choose the mesh and material and
 * apply them. Until the drawer is found, new frames and materials are only stored, and a later
 * Init with forceUpdate shows them.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Displays a frame of an animation through a drawing component on the same object.</summary>
public abstract class AFlashAnimRenderer<TData, TDrawer> : Component, IFlashAnimRenderer
    where TData : AFlashAnimData
    where TDrawer : Component
{
    [Authored] private TData? m_Data;
    [Authored] private int m_CurrentFrame;
    [Authored] private Material? m_MaterialOverride;

    AFlashAnimData? IFlashAnimRenderer.Clips => m_Data;

    public TData? Data
    {
        get => m_Data;
        set
        {
            if (m_Data == value)
                return;
            m_Data = value;
            // Forced, so that the new data's material and mesh replace the old ones at once. With
            // null data, Init returns before both updates.
            Init(forceUpdate: true);
        }
    }

    public int CurrentFrame
    {
        get => m_CurrentFrame;
        set
        {
            if (m_CurrentFrame == value)
                return;
            m_CurrentFrame = value;
            UpdateMesh();
        }
    }

    /// <summary>Replaces the material of the data.</summary>
    public Material? MaterialOverride
    {
        get => m_MaterialOverride;
        set
        {
            if (m_MaterialOverride == value)
                return;
            m_MaterialOverride = value;
            UpdateMaterial();
        }
    }

    public bool HasRenderer => Drawer != null;

    public bool Visible
    {
        get => Drawer != null && Drawer.IsEnabled;
        set
        {
            // Looks the drawer up if needed, so visibility can be set before any Init, whereas the
            // getter reports false until then.
            var drawer = FindDrawer();
            if (drawer == null)
                DebugUtils.LogError($"set_Visible: {DrawerName} is undefined.");
            else
                drawer.IsEnabled = value;
        }
    }

    /// <summary>Null before the first use, or when the object has no such component.</summary>
    protected TDrawer? Drawer { get; private set; }

    protected abstract string DrawerName { get; }

    /// <summary>Finds the drawing component. Without data, it keeps its current content.</summary>
    public virtual void Init(bool forceUpdate)
    {
        if (!HasRenderer)
            Drawer = SceneObject.GetComponent<TDrawer>();
        if (!forceUpdate || m_Data == null)
            return;
        UpdateMaterial();
        UpdateMesh();
    }

    public void UpdateMaterial()
    {
        // Clearing the override brings back the material of the data. Apply runs only with a
        // drawer present, so subclasses can use Drawer without a check.
        if (Drawer != null && m_Data != null)
            Apply(m_MaterialOverride == null ? MaterialOf(m_Data) : m_MaterialOverride);
    }

    public abstract void UpdateMesh();

    protected abstract Material? MaterialOf(TData data);

    protected abstract void Apply(Material? material);

    protected TDrawer? FindDrawer()
    {
        Init(forceUpdate: false);
        return Drawer;
    }
}

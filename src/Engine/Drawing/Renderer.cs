using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// A visible object in the world. Drawing order depends on the sorting layer, then the order, then the distance from
/// the camera, then the order of entry into the scene.
/// </summary>
public abstract class Renderer : Component
{
    public SortingLayer SortingLayer;

    /// <summary>Order within the sorting layer; higher numbers are drawn later.</summary>
    public int SortingOrder;

    /// <summary>Can be shared. Null for the default material.</summary>
    public Material? Material;

    public Masking Masking;

    private Material? m_OwnMaterial;

    /// <summary>In world space; valid also while it is not drawn.</summary>
    public abstract Box Bounds { get; }

    /// <summary>True when any camera has it in view, even if something else covers it.</summary>
    public bool IsVisible => IsOn && SceneObject.Host.Drawing.HasInView(this);

    /// <summary>A copy of the material for this renderer alone. Created and assigned on first use.</summary>
    public Material OwnMaterial
    {
        get
        {
            if (m_OwnMaterial == null || m_OwnMaterial != Material)
                Material = m_OwnMaterial = Material == null ? new Material() : Material.Copy();
            return m_OwnMaterial;
        }
    }

    /// <summary>Point in the world whose distance from the camera decides the drawing order.</summary>
    internal virtual Vector3 SortingPoint => Transform.Position;

    /// <summary>Index in the list of <see cref="Drawing"/>; −1 while disabled.</summary>
    internal int Place { get; set; } = -1;

    /// <summary>Number in order of entry into a scene. Does not change when it is disabled and enabled again.</summary>
    internal int EntryNumber { get; set; }

    /// <param name="camera">Null for the screen, where overlays are drawn.</param>
    internal virtual bool IsSeenBy(Camera? camera) =>
        camera is not null && camera.Layers.Has(SceneObject.Layer) && camera.Reaches(Transform.Position);

    internal void Draw(VertexBatch batch)
    {
        batch.UseWorldMask(Masking);
        Fill(batch);
    }

    /// <summary>Adds its shape to the batch, in world space.</summary>
    internal abstract void Fill(VertexBatch batch);

    private protected override void Switched()
    {
        if (IsOn)
            SceneObject.Host.Drawing.Add(this);
        else
            SceneObject.Host.Drawing.Remove(this);
    }
}

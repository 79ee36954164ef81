namespace Marrowick.Engine;

/// <summary>
/// Something visible in the world. What lies in front is decided by the sorting layer, then the order, then the depth
/// along the camera, then who entered the scene later.
/// </summary>
public abstract class Renderer : Component
{
    public SortingLayer SortingLayer;

    /// <summary>Within the sorting layer; higher numbers cover lower ones.</summary>
    public int SortingOrder;

    /// <summary>Others may share it. None: the plain one.</summary>
    public Material? Material;

    public Masking Masking;

    private Material? m_OwnMaterial;

    /// <summary>In the world, drawn or not.</summary>
    public abstract Box Bounds { get; }

    /// <summary>Whether any camera has it in view just now. What covers it does not count.</summary>
    public bool IsVisible => IsOn && SceneObject.Host.Drawing.HasInView(this);

    /// <summary>A copy of the material that nobody else uses. The first question puts it in place.</summary>
    public Material OwnMaterial
    {
        get
        {
            if (m_OwnMaterial == null || m_OwnMaterial != Material)
                Material = m_OwnMaterial = Material == null ? new Material() : Material.Copy();
            return m_OwnMaterial;
        }
    }

    /// <summary>Its place in the list of <see cref="Drawing"/>; −1 while it is not at work.</summary>
    internal int Place { get; set; } = -1;

    /// <summary>Counts those that have entered a scene; kept when it is switched off and on again.</summary>
    internal int EntryNumber { get; set; }

    /// <param name="camera">None: the screen itself, where overlays lie.</param>
    internal virtual bool IsSeenBy(Camera? camera) =>
        camera is not null && camera.Layers.Has(SceneObject.Layer) && camera.Reaches(Transform.Position);

    internal void Draw(VertexBatch batch)
    {
        batch.UseWorldMask(Masking);
        Fill(batch);
    }

    /// <summary>Adds what is to be seen, placed in the world.</summary>
    internal abstract void Fill(VertexBatch batch);

    private protected override void Switched()
    {
        if (IsOn)
            SceneObject.Host.Drawing.Add(this);
        else
            SceneObject.Host.Drawing.Remove(this);
    }
}

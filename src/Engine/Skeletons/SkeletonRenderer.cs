namespace Marrowick.Engine;

/// <summary>Shows a skeleton at the position of its object. A negative x scale mirrors it.</summary>
public class SkeletonRenderer : Renderer, ISkeletonHost, IMover
{
    /// <summary>Call <see cref="Initialise"/> after a change.</summary>
    public SkeletonData? Data;

    /// <summary>"" for the default pictures only.</summary>
    public string InitialSkin = "";

    /// <summary>0 pauses.</summary>
    public float TimeScale = 1;

    /// <summary>Multiplied with the whole skeleton.</summary>
    public Colour Colour = Colour.White;

    private readonly SkeletonPlayer m_Player = new();
    private readonly Shape m_Shape = new();

    public event Action? UpdateComplete
    {
        add => m_Player.UpdateComplete += value;
        remove => m_Player.UpdateComplete -= value;
    }

    public Skeleton? Skeleton => m_Player.Skeleton;

    float ISkeletonHost.Unit => 1;

    public AnimationState? State => m_Player.State;

    public IDictionary<Material, Material> MaterialOverrides => m_Player.MaterialOverrides;

    /// <summary>What single slots are drawn with, by their index. It comes before all other materials.</summary>
    public IDictionary<int, Material> SlotMaterials => m_Player.SlotMaterials;

    public override Box Bounds
    {
        get
        {
            FillShape();
            return m_Shape.BoundsFor(Transform);
        }
    }

    public void Initialise(bool overwrite)
    {
        if (m_Player.Initialise(Data, InitialSkin, overwrite))
            Initialised();
    }

    public void UpdateBy(float seconds) => m_Player.Update(seconds * TimeScale);

    void IMover.Advance()
    {
        Initialise(overwrite: false);
        UpdateBy(SceneObject.Host.Clock.FrameTime);
    }

    protected internal override void Created() => Initialise(overwrite: false);

    /// <summary>Called when a new skeleton was created, before its first animation.</summary>
    protected virtual void Initialised() { }

    private protected override void Switched()
    {
        base.Switched();
        if (IsOn)
            SceneObject.Host.Movers.Add(this);
        else
            SceneObject.Host.Movers.Remove(this);
    }

    internal override void Fill(VertexBatch batch)
    {
        FillShape();
        batch.Add(m_Shape, Transform.LocalToWorld, Colour);
    }

    /// <summary>Adds the part that a <see cref="SkeletonSeparator"/> leaves to another renderer.</summary>
    internal void FillFront(Shape shape, SkeletonSeparator separator)
    {
        if (Skeleton is not null)
            m_Player.Fill(shape, Material, 1, Skeleton.PlaceInOrder(separator.Slot)..);
    }

    private void FillShape()
    {
        m_Shape.Clear();
        if (Skeleton is null)
            return;
        var slots = SceneObject.GetComponent<SkeletonSeparator>() is { IsOn: true } separator
            ? ..Skeleton.PlaceInOrder(separator.Slot)
            : Range.All;
        m_Player.Fill(m_Shape, Material, 1, slots);
    }
}

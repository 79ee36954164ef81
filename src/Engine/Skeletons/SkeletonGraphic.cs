namespace Marrowick.Engine;

/// <summary>Shows a skeleton on a canvas, with its origin at the pivot of the rectangle.</summary>
public sealed class SkeletonGraphic : CanvasElement, ISkeletonHost, IMover
{
    /// <summary>Call <see cref="Initialise"/> after a change.</summary>
    public SkeletonData? Data;

    /// <summary>"" for the default pictures only.</summary>
    public string InitialSkin = "";

    /// <summary>0 pauses.</summary>
    public float TimeScale = 1;

    /// <summary>Clip that plays from the start; "" for none.</summary>
    public string StartingAnimation = "";

    public bool StartingLoop;

    private readonly SkeletonPlayer m_Player = new();

    public event Action? UpdateComplete
    {
        add => m_Player.UpdateComplete += value;
        remove => m_Player.UpdateComplete -= value;
    }

    public Skeleton? Skeleton => m_Player.Skeleton;

    float ISkeletonHost.Unit => Canvas.UnitsPerWorldUnit;

    public AnimationState? State => m_Player.State;

    public IDictionary<Material, Material> MaterialOverrides => m_Player.MaterialOverrides;

    public void Initialise(bool overwrite)
    {
        if (!m_Player.Initialise(Data, InitialSkin, overwrite))
            return;
        if (StartingAnimation.Length > 0)
            State!.SetAnimation(0, StartingAnimation, StartingLoop);
        UpdateBy(0);
    }

    public void UpdateBy(float seconds)
    {
        m_Player.Update(seconds * TimeScale);
        MarkShape();
    }

    void IMover.Advance()
    {
        Initialise(overwrite: false);
        UpdateBy(SceneObject.Host.Clock.FrameTime);
    }

    protected internal override void Created() => Initialise(overwrite: false);

    protected override void Fill(Shape shape) => m_Player.Fill(shape, Material, Canvas.UnitsPerWorldUnit, ..);

    private protected override void Switched()
    {
        base.Switched();
        if (IsOn)
            SceneObject.Host.Movers.Add(this);
        else
            SceneObject.Host.Movers.Remove(this);
    }
}

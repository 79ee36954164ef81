using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Shows a figure where its object stands. A negative width of the object mirrors it.</summary>
public class SkeletonRenderer : Renderer, ISkeletonHost, IMover
{
    /// <summary>Another one is seen after <see cref="Initialise"/>.</summary>
    public SkeletonData? Data;

    /// <summary>What the figure wears in the beginning; empty for its usual pictures alone.</summary>
    public string InitialSkin = "";

    /// <summary>0 stands still.</summary>
    public float TimeScale = 1;

    /// <summary>Multiplied into the whole figure.</summary>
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

    public override Box Bounds
    {
        get
        {
            FillShape();
            if (m_Shape.Vertices.IsEmpty)
                return new Box(Transform.Position, Transform.Position);
            var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            foreach (ref readonly var vertex in m_Shape.Vertices)
            {
                min = Vector3.Min(min, vertex.Position);
                max = Vector3.Max(max, vertex.Position);
            }
            return new Box(min, max).Transform(Transform.LocalToWorld);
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

    /// <summary>There is a new figure, which still stands at rest.</summary>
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

    private void FillShape()
    {
        m_Shape.Clear();
        m_Player.Fill(m_Shape, Material, 1);
    }
}

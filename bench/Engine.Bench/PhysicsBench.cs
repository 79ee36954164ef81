/*
 * Keeps 200 bodies inside a closed room and steps the host once per measurement. Each benchmark
 * has its own setup, which calls Start for the host and walls and then AddBodies for the grid.
 * Balls keep moving because they have no gravity and a full bounce; boxes are stacked first and
 * woken again before each frame. Both setups fill m_Bodies, which the box benchmark reads.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;

namespace Marrowick.Engine.Bench;

/// <summary>
/// Measures a frame with 200 bodies that never come to rest. On average it contains 5/3 physics steps.
/// </summary>
[MemoryDiagnoser, MinColumn]
public class PhysicsBench
{
    private const int Bodies = 200;

    private readonly List<RigidBody> m_Bodies = [];
    private EngineHost m_Host = null!;

    [GlobalSetup(Target = nameof(BouncingBalls))]
    public void FillRoom()
    {
        Start();
        foreach (var ball in AddBodies<CircleCollider>(spacing: 1.5f))
        {
            ball.GravityFactor = 0;
            // The higher bounce of two colliders counts, so walls reflect the balls too.
            ball.SceneObject.GetComponent<CircleCollider>()!.Bounce = 1;
            // Derives different directions from the Id without random numbers: an Id of 10 gives
            // (3 - 3, 0 - 2) * 2 = (0, -4).
            ball.Velocity = new Vector2(ball.Id % 7 - 3, ball.Id % 5 - 2) * 2;
        }
    }

    [GlobalSetup(Target = nameof(PileOfBoxes))]
    public void Pile()
    {
        Start();
        AddBodies<BoxCollider>(spacing: 1.02f);
        // Lets the boxes settle before measuring, so that the frames show a pile in contact and
        // not a fall.
        for (var i = 0; i < 300; i++)
            m_Host.Step();
    }

    [GlobalCleanup]
    public void End() => m_Host.Dispose();

    [Benchmark]
    public void BouncingBalls() => m_Host.Step();

    [Benchmark]
    public void PileOfBoxes()
    {
        // Bodies at rest could be left out of the simulation, so all are woken to keep the load
        // equal in each frame.
        foreach (var body in m_Bodies)
            body.Wake();
        m_Host.Step();
    }

    private void Start()
    {
        m_Host = new EngineHost(new HostOptions());
        var walls = SceneObject.Create("walls").AddComponent<EdgeCollider>();
        // The last point repeats the first to close the outline.
        walls.Points = [new(-1, 40), new(-1, -1), new(32, -1), new(32, 40), new(-1, 40)];
    }

    private List<RigidBody> AddBodies<T>(float spacing) where T : Collider, new()
    {
        for (var i = 0; i < Bodies; i++)
        {
            var body = SceneObject.Create("body").AddComponent<RigidBody>();
            body.SceneObject.AddComponent<T>();
            // Places 20 bodies in a row. The integer division comes before the multiplication:
            // body 45 at spacing 1.5 is in column 5 of row 2, at (7.5, 3).
            body.Transform.Position = new Vector3(i % 20 * spacing, i / 20 * spacing, 0);
            m_Bodies.Add(body);
        }
        return m_Bodies;
    }
}

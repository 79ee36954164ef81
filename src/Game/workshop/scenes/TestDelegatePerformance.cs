/*
 * Calls one small method 10,000 times per frame for each enabled variant: through a new generic
 * delegate, through a stored one, through a new delegate of a custom type, and directly. The
 * authored flags choose the variants, so leaving a single one on lets the frame time show its
 * cost. Started must run before Frame, because it fills the stored delegate.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Calls the same function in several ways, to compare their cost.</summary>
public sealed class TestDelegatePerformance : Component
{
    private const int Iterations = 10_000;

    [Authored] internal bool isCallingGenericDelegate = true;
    [Authored] internal bool isCallingCachedDelegate = true;
    [Authored] internal bool isCallingSpecificDelegate = true;
    [Authored] internal bool isCallingSpecificFunction = true;

    private readonly RandomSource m_Random = new() { State = 1 };
    private Func<bool, bool, bool>? m_CachedWorkerDelegate;

    public delegate bool FuncBool2(bool x, bool y);

    public static bool DoWorkGeneric(Func<bool, bool, bool> callback, bool x, bool y) => callback(x, y);

    public static bool DoWorkSpecific(FuncBool2 callback, bool x, bool y) => callback(x, y);

    /// <summary>
    /// Reads the position and draws one random flag per true argument. The callers draw two flags
    /// for the arguments, so a call uses two to four draws in total.
    /// </summary>
    public bool Worker(bool maybeMoveX, bool maybeMoveY)
    {
        _ = Transform.Position;
        if (maybeMoveX)
            _ = NextFlag();
        if (maybeMoveY)
            _ = NextFlag();
        return false;
    }

    /// <summary>
    /// Created once, so the cached variant makes no delegate per call, but the lambda adds its own
    /// call to Worker.
    /// </summary>
    protected override void Started() => m_CachedWorkerDelegate = (x, y) => Worker(x, y);

    protected override void Frame()
    {
        for (var i = 0; i < Iterations; i++)
        {
            if (isCallingGenericDelegate)
                DoWorkGeneric(new Func<bool, bool, bool>(Worker), NextFlag(), NextFlag());
            if (isCallingCachedDelegate)
                DoWorkGeneric(m_CachedWorkerDelegate!, NextFlag(), NextFlag());
            if (isCallingSpecificDelegate)
                DoWorkSpecific(new FuncBool2(Worker), NextFlag(), NextFlag());
            if (isCallingSpecificFunction)
                Worker(NextFlag(), NextFlag());
        }
    }

    private bool NextFlag() => m_Random.Range(0, 2) == 1;
}

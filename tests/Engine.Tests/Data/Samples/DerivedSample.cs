/*
 * Pairs an authored private field with a plain one, which a copy leaves at 0.
 */
namespace Marrowick.Engine.Tests;

internal sealed class DerivedSample : Sample, IMarked
{
    [Authored] private int m_Hidden;
    private int m_Passing;

    public int Hidden
    {
        get => m_Hidden;
        set => m_Hidden = value;
    }

    public int Passing
    {
        get => m_Passing;
        set => m_Passing = value;
    }
}

/*
 * Runs a panel with three buttons, each of which raises one common counter and refreshes its
 * label. Enabled binds the buttons and Disabled unbinds the same methods, so a new button needs a
 * line in both. The numbers live in a CrashTester owned by the component, so they outlast
 * disabling it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Counts requested crashes without crashing.</summary>
public sealed class CrashTesterView : Component
{
    [Authored] internal ButtonAdv m_RecurseInfinitelyButton;
    [Authored] internal ButtonAdv m_LoopInfinitelyButton;
    [Authored] internal ButtonAdv m_LeakMemoryButton;
    [Authored] internal Label m_NumCrashAttemptsText;
    [Authored] internal Label m_MinMegabytesLeaked;

    private readonly CrashTester m_CrashTester = new();

    public void RecurseInfinitely() => AddCrashAttempt();

    public void LoopInfinitely() => AddCrashAttempt();

    public void LeakMemory()
    {
        AddCrashAttempt();
        m_CrashTester.LeakingMemory = true;
    }

    public void AddCrashAttempt()
    {
        m_CrashTester.NumCrashAttempts++;
        ShowAttempts();
    }

    protected override void Enabled()
    {
        // Shows the kept count at once, since the label is otherwise written only after a click.
        ShowAttempts();
        m_RecurseInfinitelyButton.Bind(RecurseInfinitely);
        m_LoopInfinitelyButton.Bind(LoopInfinitely);
        m_LeakMemoryButton.Bind(LeakMemory);
    }

    protected override void Disabled()
    {
        m_RecurseInfinitelyButton.Unbind(RecurseInfinitely);
        m_LoopInfinitelyButton.Unbind(LoopInfinitely);
        m_LeakMemoryButton.Unbind(LeakMemory);
    }

    protected override void Frame()
    {
        // Until LeakMemory has run, the label keeps its authored text.
        if (m_CrashTester.LeakingMemory)
            m_MinMegabytesLeaked.Text = $"{m_CrashTester.MinMegabytesLeaked}";
    }

    private void ShowAttempts() => m_NumCrashAttemptsText.Text = $"{m_CrashTester.NumCrashAttempts}";
}

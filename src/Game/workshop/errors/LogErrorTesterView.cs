/*
 * Plays a timed series of test errors and shows the total number of errors. CheatLogErrors enables
 * the scheduler and locks the button; Frame then advances the scheduler and, at every multiple of
 * its interval, picks a test by step number, until the last step disables the scheduler and
 * unlocks the button. The label follows DebugUtils.OnError, to which the component listens while
 * it is enabled.
 */
using System.Runtime.CompilerServices;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Logs errors attributed to different classes and methods, some frames apart, to show how they are reported.
/// </summary>
public sealed class LogErrorTesterView : Component
{
    [Authored] internal ButtonAdv m_LogErrorsButton = null!;
    [Authored] internal Label m_NumErrorsText = null!;

    private readonly FrameScheduler m_TestCaseFrameScheduler = new() { interval = 6 };
    private readonly TestBlamedClassA m_TestBlamedClassA = new();
    private readonly TestBlamedClassB m_TestBlamedClassB = new();
    private Action? m_OnError;

    public void CheatLogErrors()
    {
        m_TestCaseFrameScheduler.enabled = true;
        m_LogErrorsButton.IsInteractable = false;
    }

    public void LogErrors() { }

    public void TestForwardedExceptionBlamesSource() { }

    public void UpdateNumErrors() => m_NumErrorsText.Text = $"{DebugUtils.NumErrors}";

    /// <summary>
    /// The name serves as both message and blamed method, so the two calls in Frame produce errors
    /// that differ in both.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void TestBlameMethodName(string name) => DebugUtils.LogError(name, context: this, blamedMethodName: name);

    /// <summary>
    /// Inlining would remove this method's own frame from the stack, and the test depends on which
    /// frame gets blamed.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void TestLogErrorBlamesCaller(string suffix) =>
        DebugUtils.LogError("Testing that the caller, and not the logger is blamed." + suffix, context: this);

    protected override void Enabled()
    {
        m_LogErrorsButton.Clicked.Add(LogErrors);
        // Catches up on errors logged while the component was disabled and not listening.
        UpdateNumErrors();
        m_OnError = UpdateNumErrors;
        DebugUtils.OnError -= m_OnError;
        DebugUtils.OnError += m_OnError;
    }

    protected override void Disabled()
    {
        m_LogErrorsButton.Unbind(LogErrors);
        DebugUtils.OnError -= m_OnError;
    }

    protected override void Frame()
    {
        var scheduler = m_TestCaseFrameScheduler;
        scheduler.Update();
        if (!scheduler.enabled || scheduler.frame % scheduler.interval != 0)
            return;
        // Integer division turns frames into steps: frame 12 gives 12 / 6 - 1 = 1, the first test,
        // and frame 54 gives 8, the last. Steps 0 and 7, at frames 6 and 48, have no case and act
        // as pauses.
        switch (scheduler.frame / scheduler.interval - 1)
        {
            case 1:
                m_TestBlamedClassA.TestLogErrorOmitsSelfFromStackTrace();
                break;
            case 2:
                m_TestBlamedClassB.TestLogErrorOmitsSelfFromStackTrace();
                break;
            case 3:
                TestBlameMethodName("MethodA");
                break;
            case 4:
                TestBlameMethodName("MethodB");
                break;
            case 5:
                TestLogErrorBlamesCaller(" (Reason A)");
                break;
            case 6:
                TestLogErrorBlamesCaller(" (Reason B)");
                break;
            case 8:
                scheduler.enabled = false;
                m_LogErrorsButton.IsInteractable = true;
                DebugUtils.LogError("Testing logged error with one parent stack frame blames that parent.", context: this);
                break;
        }
    }
}

/*
 * Raises and displays a counter at each click of a button. Enabled shows the stored count before
 * attaching the handler, and Disabled detaches it. The count belongs to the component's own
 * ExceptionTester, so it outlasts disabling.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Counts requested exceptions without throwing any.</summary>
public sealed class ExceptionTesterView : Component
{
    [Authored] internal ButtonAdv m_ThrowExceptionButton = null!;
    [Authored] internal Label m_NumExceptionsText = null!;

    private readonly ExceptionTester m_ExceptionTester = new();

    public void ThrowException()
    {
        m_ExceptionTester.NumExceptions++;
        ShowExceptions();
    }

    protected override void Enabled()
    {
        ShowExceptions();
        m_ThrowExceptionButton.Clicked.Add(ThrowException);
    }

    protected override void Disabled() => m_ThrowExceptionButton.Unbind(ThrowException);

    private void ShowExceptions() => m_NumExceptionsText.Text = $"{m_ExceptionTester.NumExceptions}";
}

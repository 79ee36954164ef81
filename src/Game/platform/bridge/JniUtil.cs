namespace Marrowick.Game;

/// <summary>Calls a function inside a local frame, which releases temporary references at its end.</summary>
public static class JniUtil
{
    /// <exception cref="InvalidOperationException">Too many frames are open.</exception>
    public static T CallInLocalFrame<T>(Func<T> function)
    {
        var bridge = DeviceBridge.Instance;
        if (bridge.PushLocalFrame() != 0)
            throw new InvalidOperationException("Can't create a local frame");
        try
        {
            return function();
        }
        finally
        {
            bridge.PopLocalFrame();
        }
    }

    public static void CallInLocalFrame(Action action) =>
        CallInLocalFrame<object?>(() =>
        {
            action();
            return null;
        });
}

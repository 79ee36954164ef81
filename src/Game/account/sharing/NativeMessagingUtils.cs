namespace Marrowick.Game;

/// <summary>Shares messages in the way of the current platform.</summary>
public static class NativeMessagingUtils
{
    private static readonly INativeMessageSharing s_NativeMessageShare = new EditorNativeMessageSharing();

    public static void ShareMessage(string message, string subject, string chooserTitle) =>
        s_NativeMessageShare.ShareText(message, subject, chooserTitle);
}

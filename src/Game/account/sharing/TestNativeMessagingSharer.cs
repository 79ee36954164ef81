/*
 * Shares a fixed sample message through NativeMessagingUtils when its button is clicked, listening
 * only between Enabled and Disabled so that clicks are not handled twice.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class TestNativeMessagingSharer : Component
{
    [Authored] internal Button m_ShareButton;

    public void ShareTestMessage() => NativeMessagingUtils.ShareMessage(
        "Come and see my town! marrowick://settings", "Come to Marrowick", "Share Invite Link");

    protected override void Enabled() => m_ShareButton.Clicked.Add(ShareTestMessage);

    protected override void Disabled() => m_ShareButton.Clicked.Remove(ShareTestMessage);
}

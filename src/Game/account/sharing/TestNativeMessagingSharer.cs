using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class TestNativeMessagingSharer : Component
{
    [Authored] internal Button? m_ShareButton;

    public void ShareTestMessage() => NativeMessagingUtils.ShareMessage(
        "Come and see my town! marrowick://settings", "Come to Marrowick", "Share Invite Link");

    protected override void Enabled()
    {
        if (m_ShareButton != null)
            m_ShareButton.Clicked.Add(ShareTestMessage);
    }

    protected override void Disabled()
    {
        if (m_ShareButton != null)
            m_ShareButton.Clicked.Remove(ShareTestMessage);
    }
}

namespace Marrowick.Game;

/// <summary>The player's passes, of which he shows one.</summary>
public sealed class HarbourPassWindow : PlainWindow
{
    internal static readonly AssetPath Scene = new("HarbourPass");

    private Action<string>? m_OnChosen;

    /// <param name="onChosen">Gets nothing when the player wants none of them.</param>
    public void Open(Action<string> onChosen) => m_OnChosen = onChosen;

    public void OnPassPressed(string pass)
    {
        AudioManager.Instance.PlaySound(TapSound);
        Choose(pass);
    }

    public override void OnClosePressed() => Choose("");

    private void Choose(string pass)
    {
        var callback = m_OnChosen;
        m_OnChosen = null;
        Leave(() => InvokeUtils.ProtectedInvoke(callback, pass));
    }
}

namespace Marrowick.Game;

/// <summary>Lets the player choose one of their passes.</summary>
public sealed class HarbourPassWindow : PlainWindow
{
    internal static readonly AssetPath Scene = new("HarbourPass");

    private Action<string>? m_OnChosen;

    /// <param name="onChosen">Receives an empty string when the player has cancelled.</param>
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

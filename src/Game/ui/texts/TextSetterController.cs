namespace Marrowick.Game;

/// <summary>Holds texts for labels that code does not know.</summary>
public sealed class TextSetterController : ASingleton<TextSetterController>
{
    private readonly Dictionary<TextSetterId, string> m_IdTexts = [];

    /// <summary>Labels that show the first text are to show the second from now on.</summary>
    public event Action<TextSetterId, TextSetterId>? OnIdReplaced;

    public string GetText(TextSetterId id) => m_IdTexts.GetValueOrDefault(id, "");

    /// <summary>Tells no label.</summary>
    public void ReplaceText(TextSetterId nextId, string nextText) => m_IdTexts[nextId] = nextText;

    public void ReplaceId(TextSetterId previousId, TextSetterId nextId) => OnIdReplaced?.Invoke(previousId, nextId);
}

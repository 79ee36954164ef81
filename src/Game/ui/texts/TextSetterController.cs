using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Texts by id for labels that are not referenced in code.</summary>
public sealed partial class TextSetterController : ASingleton<TextSetterController>
{
    [Authored] internal IdText[] m_IdTexts = [];

    /// <summary>Tells labels with the first id to use the second one.</summary>
    [PerGame]
    public static partial event Action<TextSetterId, TextSetterId>? OnIdReplaced;

    public string GetText(TextSetterId id) => Array.Find(m_IdTexts, entry => entry.id == id)?.text ?? "";

    /// <summary>Does not notify labels.</summary>
    public void ReplaceText(TextSetterId nextId, string nextText)
    {
        if (Array.Find(m_IdTexts, entry => entry.id == nextId) is { } found)
            found.text = nextText;
        else
            m_IdTexts = [.. m_IdTexts, new IdText { id = nextId, text = nextText }];
    }

    public void ReplaceId(TextSetterId previousId, TextSetterId nextId) =>
        InvokeUtils.ProtectedInvoke(OnIdReplacedListeners, previousId, nextId);

    public sealed class IdText
    {
        public TextSetterId id;
        public string text = "";

        public override string ToString() => $"{{{id}:{text}}}";
    }
}

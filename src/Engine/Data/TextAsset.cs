using System.Text;

namespace Marrowick.Engine;

/// <summary>A file of any sort inside a bundle, as bytes and as text.</summary>
public sealed class TextAsset(byte[] bytes) : EngineObject
{
    private string? m_Text;

    public TextAsset(string text) : this(Encoding.UTF8.GetBytes(text)) { }

    public string Name { get; internal set; } = "";

    public byte[] Bytes { get; } = bytes;

    /// <summary>Read as UTF-8, without the mark that some editors put in front.</summary>
    public string Text => m_Text ??= Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');

    public override string ToString() => Name;
}

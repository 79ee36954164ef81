using System.Text;

namespace Marrowick.Engine;

/// <summary>Any file in a bundle, as bytes or text.</summary>
public sealed class TextAsset(byte[] bytes) : EngineObject
{
    private string? m_Text;

    public TextAsset(string text) : this(Encoding.UTF8.GetBytes(text)) { }

    public string Name { get; internal set; } = "";

    public byte[] Bytes { get; } = bytes;

    /// <summary>Decoded as UTF-8, without a byte order mark.</summary>
    public string Text => m_Text ??= Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');

    public override string ToString() => Name;
}

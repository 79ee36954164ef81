/*
 * Turns a JSON tree into text by trying each value on one line and, if that fails, writing it
 * again with one part per line. Put makes this choice, while TryPut and TryPutParts write and call
 * each other down the tree. Text, line start and level are shared by these calls, so an instance
 * serves one document.
 */
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowick.Engine;

/// <summary>
/// Formats JSON for reading and comparing: short values stay on one line, longer ones are split. So a change affects
/// few lines, and large scenes stay small files.
/// </summary>
internal sealed class DocumentLayout
{
    private const int LongestLine = 120;
    private const int Indent = 2;

    private static readonly JsonSerializerOptions s_Options = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private readonly StringBuilder m_Text = new();
    private int m_LineStart;
    private int m_Level;

    private DocumentLayout() { }

    public static byte[] Write(JsonNode document)
    {
        var layout = new DocumentLayout();
        layout.Put(document);
        return Encoding.UTF8.GetBytes(layout.m_Text.ToString());
    }

    private void Put(JsonNode? node)
    {
        var start = m_Text.Length;
        if (TryPut(node, onOneLine: true))
            return;
        // Drops the failed attempt. The other state needs no reset: an attempt on one line never
        // moves m_LineStart, and TryPutParts lowers m_Level even when it gives up.
        m_Text.Length = start;
        TryPut(node, onOneLine: false);
    }

    /// <summary>Returns false, with incomplete output, when the value is too long for one line.</summary>
    private bool TryPut(JsonNode? node, bool onOneLine)
    {
        switch (node)
        {
            case JsonObject owner:
                return TryPutParts('{', '}', owner.Select(part => ($"\"{part.Key}\": ", part.Value)), onOneLine);
            case JsonArray row:
                return TryPutParts('[', ']', row.Select(part => ("", part)), onOneLine);
            // A plain value cannot be split, so it is written whole, however long.
            default:
                m_Text.Append(node?.ToJsonString(s_Options) ?? "null");
                return true;
        }
    }

    private bool TryPutParts(char open, char close, IEnumerable<(string Label, JsonNode? Value)> parts, bool onOneLine)
    {
        // 500 nested brackets pass, the next one throws, because DocumentText.Parse reads no
        // deeper.
        if (m_Level == DocumentText.MostLevels)
            throw new InvalidOperationException($"It nests deeper than {DocumentText.MostLevels} levels.");
        m_Text.Append(open);
        m_Level++;
        var separator = "";
        var fits = true;
        foreach (var (label, value) in parts)
        {
            m_Text.Append(separator);
            if (!onOneLine)
                BreakLine();
            m_Text.Append(label);
            // Indentation and label count towards the length, the closing bracket that follows
            // does not: 119 characters after the last part still fit, 120 do not.
            if (!onOneLine)
                Put(value);
            else if (!(fits = TryPut(value, onOneLine) && m_Text.Length - m_LineStart < LongestLine))
                break;
            separator = onOneLine ? ", " : ",";
        }
        m_Level--;
        if (!onOneLine)
            BreakLine();
        m_Text.Append(close);
        return fits;
    }

    private void BreakLine()
    {
        m_Text.Append('\n');
        m_LineStart = m_Text.Length;
        m_Text.Append(' ', m_Level * Indent);
    }
}

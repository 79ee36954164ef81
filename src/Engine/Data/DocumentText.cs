using System.Text;
using System.Text.Json;
using System.Text.Unicode;

namespace Marrowick.Engine;

/// <summary>Parses JSON documents. Of a damaged one, everything before the damage is kept.</summary>
internal static class DocumentText
{
    /// <summary>Maximum nesting, for writing, too. Deeper documents are faulty or malicious.</summary>
    public const int MostLevels = 500;

    private static readonly JsonDocumentOptions s_Options = new() { MaxDepth = MostLevels };

    /// <summary>Throws when nothing of the document can be read.</summary>
    public static JsonElement Parse(byte[] content, string document)
    {
        if (!Utf8.IsValid(content))
        {
            content = Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(content));
            Log.Error($"{document} is damaged: some letters are lost.");
        }

        // Never disposed, because callers keep elements of the document.
        JsonElement root;
        try
        {
            root = JsonDocument.Parse(content, s_Options).RootElement;
        }
        catch (JsonException fault)
        {
            root = JsonElement.Parse(CutAtDamage(content), s_Options);
            Log.Error($"{document} is damaged; what stands before line {fault.LineNumber + 1} is used.");
        }
        return root.ValueKind == JsonValueKind.Object ? root : throw new JsonException("It holds no object.");
    }

    private static byte[] CutAtDamage(byte[] content)
    {
        var start = new JsonReaderState(new JsonReaderOptions { MaxDepth = MostLevels });
        var reader = new Utf8JsonReader(content, isFinalBlock: false, start);
        var ends = new List<byte>();
        var length = 0;
        var depth = 0;
        try
        {
            while (reader.Read())
            {
                switch (reader.TokenType)
                {
                    case JsonTokenType.StartObject:
                        ends.Add((byte)'}');
                        continue;
                    case JsonTokenType.StartArray:
                        ends.Add((byte)']');
                        continue;
                    case JsonTokenType.PropertyName:
                        continue;
                    case JsonTokenType.EndObject or JsonTokenType.EndArray:
                        ends.RemoveAt(ends.Count - 1);
                        break;
                }
                (length, depth) = ((int)reader.BytesConsumed, ends.Count);
            }
        }
        catch (JsonException)
        {
            // Expected for a damaged document.
        }
        // Closes all brackets that were open after the last complete value.
        return [.. content.AsSpan(0, length), .. ends.Take(depth).Reverse()];
    }
}

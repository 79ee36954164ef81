using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Marrowick.Server;

/// <summary>Call of the game with a valid signature.</summary>
internal sealed class ApiRequest
{
    private static readonly JsonDocumentOptions s_JsonOptions = new() { MaxDepth = 32, AllowDuplicateProperties = false };

    private readonly JsonElement m_Parameters;

    /// <exception cref="RefusedException">The body is malformed or the signature wrong.</exception>
    public ApiRequest(string path, byte[] body, string signature, string salt)
    {
        m_Parameters = Understand(() => Parse(body));
        Path = path;
        Id = $"{path} {signature}";
        Security = ((Envelope)Read(typeof(Envelope))).Security;
        var expected = Encoding.UTF8.GetBytes(Protocol.Signature.Of(body, Security.SessionId, salt));
        if (!CryptographicOperations.FixedTimeEquals(expected, Encoding.UTF8.GetBytes(signature)))
            throw new RefusedException("the signature is wrong", StatusCodes.Status401Unauthorized);
    }

    /// <summary>Path relative to the base address, such as "game/init".</summary>
    public string Path { get; }

    /// <summary>Unique id of the call; a retry has the same.</summary>
    public string Id { get; }

    public SessionSecurity Security { get; }

    /// <summary>Deserializes the parameters.</summary>
    /// <exception cref="RefusedException">A member is missing or has the wrong type.</exception>
    public object Read(Type type) => Understand(() => m_Parameters.Deserialize(type, JsonFormat.Options));

    private static JsonElement Parse(byte[] body)
    {
        try
        {
            using var document = JsonDocument.Parse(body, s_JsonOptions);
            RefuseGaps(document.RootElement);
            return document.RootElement.Clone();
        }
        catch (InvalidOperationException fault)
        {
            // Thrown for a member name with an unpaired surrogate.
            throw new JsonException(fault.Message, fault);
        }
    }

    /// <summary>Rejects null in lists, which the serializer accepts.</summary>
    private static void RefuseGaps(JsonElement value)
    {
        if (value.ValueKind == JsonValueKind.Object)
        {
            foreach (var member in value.EnumerateObject())
                RefuseGaps(member.Value);
        }
        else if (value.ValueKind == JsonValueKind.Array)
        {
            foreach (var item in value.EnumerateArray())
            {
                if (item.ValueKind == JsonValueKind.Null)
                    throw new JsonException();
                RefuseGaps(item);
            }
        }
    }

    private static T Understand<T>(Func<T?> read)
    {
        try
        {
            return read() ?? throw new JsonException();
        }
        catch (JsonException fault)
        {
            // Only errors of the serializer have a path. Their messages name the member, but never its value.
            throw new RefusedException(
                fault.Path is null ? "the body is malformed" : $"the body is malformed: {fault.Message}");
        }
    }

    private sealed record Envelope(SessionSecurity Security);
}

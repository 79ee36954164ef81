using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Marrowick.Server;

/// <summary>A call of the game that bears the right signature.</summary>
internal sealed class ApiRequest
{
    private static readonly JsonDocumentOptions s_Reading = new() { MaxDepth = 32, AllowDuplicateProperties = false };

    private readonly JsonElement m_Parameters;

    /// <exception cref="RefusedException">The body is no call, or the signature is another one.</exception>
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

    /// <summary>Below the address of all calls: "game/init".</summary>
    public string Path { get; }

    /// <summary>A repeat has the same, no other call does.</summary>
    public string Id { get; }

    public SessionSecurity Security { get; }

    /// <summary>The parameters as a record.</summary>
    /// <exception cref="RefusedException">Something is missing or has another form.</exception>
    public object Read(Type type) => Understand(() => m_Parameters.Deserialize(type, JsonFormat.Options));

    private static JsonElement Parse(byte[] body)
    {
        try
        {
            using var document = JsonDocument.Parse(body, s_Reading);
            RefuseGaps(document.RootElement);
            return document.RootElement.Clone();
        }
        catch (InvalidOperationException fault)
        {
            // A name has half a character in it.
            throw new JsonException(fault.Message, fault);
        }
    }

    /// <summary>The serializer lets null into any list.</summary>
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
        catch (JsonException)
        {
            throw new RefusedException("the body is malformed");
        }
    }

    private sealed record Envelope(SessionSecurity Security);
}

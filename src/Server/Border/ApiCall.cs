using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Marrowick.Server;

/// <summary>A call of the game that bears the right signature.</summary>
internal sealed class ApiCall
{
    private static readonly JsonDocumentOptions s_Reading = new() { MaxDepth = 32, AllowDuplicateProperties = false };

    private readonly JsonElement m_Parameters;

    /// <exception cref="BorderException">The body is no call, or the signature is another one.</exception>
    public ApiCall(string path, byte[] body, string signature, string salt)
    {
        m_Parameters = Understand(() =>
        {
            using var document = JsonDocument.Parse(body, s_Reading);
            return document.RootElement.Clone();
        });
        Path = path;
        Mark = $"{path} {signature}";
        Security = Read<CallEnvelope>().Security;
        var expected = Encoding.UTF8.GetBytes(Protocol.Signature.Of(body, Security.SessionId, salt));
        if (!CryptographicOperations.FixedTimeEquals(expected, Encoding.UTF8.GetBytes(signature)))
            throw new BorderException(StatusCodes.Status401Unauthorized, "the signature is wrong");
    }

    /// <summary>Below the address of all calls: "game/init".</summary>
    public string Path { get; }

    /// <summary>A repeat has the same, no other call does.</summary>
    public string Mark { get; }

    public CallSecurity Security { get; }

    /// <exception cref="BorderException">Something is missing or has another form.</exception>
    public T Read<T>() where T : class => Understand(() => m_Parameters.Deserialize<T>(JsonForm.Options));

    private static T Understand<T>(Func<T?> read)
    {
        try
        {
            return read() ?? throw new JsonException();
        }
        catch (JsonException)
        {
            throw new BorderException(StatusCodes.Status400BadRequest, "the body is malformed");
        }
    }

    private sealed record CallEnvelope(CallSecurity Security);
}

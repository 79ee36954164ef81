using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Marrowick.Server;

/// <summary>A call of the game that bears the right signature.</summary>
internal sealed class ApiCall
{
    private static readonly JsonDocumentOptions s_Reading = new() { MaxDepth = 32, AllowDuplicateProperties = false };

    private readonly JsonElement m_Parameters;

    /// <exception cref="BorderException">The signature is another one.</exception>
    /// <exception cref="JsonException">The body is no call.</exception>
    public ApiCall(string path, byte[] body, string signature, string salt)
    {
        using var document = JsonDocument.Parse(body, s_Reading);
        m_Parameters = document.RootElement.Clone();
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

    /// <exception cref="JsonException">Something is missing or has another form.</exception>
    public T Read<T>() => m_Parameters.Deserialize<T>(JsonForm.Options)!;

    private sealed record CallEnvelope(CallSecurity Security);
}

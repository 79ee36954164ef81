namespace Marrowick.Engine;

/// <summary>An HTTP request. It can be sent several times.</summary>
public sealed class WebCall
{
    public WebCall(Uri address)
    {
        if (!address.IsAbsoluteUri || (address.Scheme != Uri.UriSchemeHttp && address.Scheme != Uri.UriSchemeHttps))
            throw new ArgumentException($"{address} is no full web address.", nameof(address));
        Address = address;
    }

    public Uri Address { get; }

    /// <summary>A request with a body is a POST, even if it is empty; otherwise it is a GET.</summary>
    public byte[]? Body { get; init; }

    /// <summary>Sent without validation.</summary>
    public Dictionary<string, string> Headers { get; } = [];

    /// <summary>Timeout in seconds for the whole exchange, excluding the time in the background.</summary>
    public double TimeOut { get; init; } = 20;

    /// <summary>Called with the number of bytes received and the total, which is 0 when unknown.</summary>
    public Action<long, long>? Progress { get; init; }

    internal HttpRequestMessage ToMessage()
    {
        var message = new HttpRequestMessage(Body is null ? HttpMethod.Get : HttpMethod.Post, Address);
        if (Body is not null)
            message.Content = new ByteArrayContent(Body);
        foreach (var (name, value) in Headers)
        {
            if (value.AsSpan().ContainsAny('\r', '\n', '\0') || !TryAdd(message, name, value))
                throw new ArgumentException($"The header \"{name}\" cannot be sent.");
        }
        return message;
    }

    /// <summary>.NET accepts headers that describe the body only on the content.</summary>
    private static bool TryAdd(HttpRequestMessage message, string name, string value) =>
        message.Headers.TryAddWithoutValidation(name, value)
        || (message.Content ??= new ByteArrayContent([])).Headers.TryAddWithoutValidation(name, value);
}

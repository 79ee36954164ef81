namespace Marrowick.Engine;

/// <summary>What is asked of a web server. It can be sent any number of times.</summary>
public sealed class WebCall
{
    public WebCall(Uri address)
    {
        if (!address.IsAbsoluteUri || (address.Scheme != Uri.UriSchemeHttp && address.Scheme != Uri.UriSchemeHttps))
            throw new ArgumentException($"{address} is no full web address.", nameof(address));
        Address = address;
    }

    public Uri Address { get; }

    /// <summary>With a body, even an empty one, the call is a POST, else a GET.</summary>
    public byte[]? Body { get; init; }

    /// <summary>Sent as they are, whatever they mean.</summary>
    public Dictionary<string, string> Headers { get; } = [];

    /// <summary>Seconds for the whole exchange, not counting those in which the player is away.</summary>
    public double TimeOut { get; init; } = 20;

    /// <summary>Told in passing how many bytes have come, and of how many; 0 when that is unknown.</summary>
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

    /// <summary>Headers that speak of the body are only taken beside one.</summary>
    private static bool TryAdd(HttpRequestMessage message, string name, string value) =>
        message.Headers.TryAddWithoutValidation(name, value)
        || (message.Content ??= new ByteArrayContent([])).Headers.TryAddWithoutValidation(name, value);
}

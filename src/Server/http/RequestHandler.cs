using Marrowick.Protocol;
using Microsoft.AspNetCore.Connections;

namespace Marrowick.Server;

/// <summary>Handles HTTP requests of the game. Rejects all others, and logs a line for each.</summary>
internal sealed class RequestHandler(
    Documents documents, Downloads downloads, Dispatcher dispatcher, string salt, ILogger log)
{
    public const int LargestBody = 256 * 1024;

    /// <summary>Number of chunks per second when a file is sent at limited speed.</summary>
    private const int ChunksPerSecond = 10;

    /// <summary>Characters.</summary>
    private const int MaxQuoteLength = 200;

    /// <summary>Path of the base address: "/api".</summary>
    public static readonly string Root = new Uri(ServerAddress.Api).AbsolutePath;

    public async Task Answer(HttpContext http)
    {
        try
        {
            var path = FindPath(http.Request);
            if (http.Request.Method == HttpMethods.Get && downloads.Find(path) is { } file)
            {
                await SendFile(http.Response, file);
                return;
            }
            var (type, content) = await FindAnswer(http.Request, path);
            await Send(http.Response, StatusCodes.Status200OK, type, content);
        }
        catch (Exception fault) when (fault is OperationCanceledException or ConnectionResetException)
        {
            // The game has closed the connection, or the server is stopping.
        }
        catch (Exception fault)
        {
            var (status, reason) = Explain(fault);
            if (status < StatusCodes.Status500InternalServerError)
                log.LogWarning("Refused {Path}: {Status}, {Reason}", Quote(http.Request.Path), status, Quote(reason));
            else
                log.LogError(fault, "{Path} has failed", Quote(http.Request.Path));
            var content = JsonFormat.Write(new { Success = false, DebugMessage = reason });
            await Send(http.Response, status, "application/json", content);
        }
    }

    /// <summary>Path relative to the base address.</summary>
    private static string FindPath(HttpRequest request)
    {
        // Rejects requests of web pages, including those that use DNS rebinding.
        if (request.Host.Host != ServerAddress.Host || request.Headers.Origin.Count > 0)
            throw new RefusedException("this is not for the game");
        if (!request.Path.StartsWithSegments(Root, out var rest))
            throw new RefusedException("there is nothing here", StatusCodes.Status404NotFound);

        // Some paths of the game begin with an additional slash.
        return rest.Value!.TrimStart('/');
    }

    private async Task<(string Type, byte[] Content)> FindAnswer(HttpRequest request, string path)
    {
        var hangUp = request.HttpContext.RequestAborted;
        if (request.Method == HttpMethods.Post)
        {
            var body = await ReadBody(request);
            if (BinaryGreeting.Understands(path, request.ContentType))
            {
                var type = request.ContentType!;
                return (type, BinaryGreeting.Write(type, dispatcher.Answer(BinaryGreeting.Read(type, body, salt), hangUp)));
            }
            var call = new ApiRequest(path, body, request.Headers["hash"].ToString(), salt);
            return ("application/json", dispatcher.Answer(call, hangUp));
        }
        if (request.Method == HttpMethods.Get && path == Addresses.RecoveryPath)
            return ("application/json", dispatcher.Answer(ReadRecovery(request), hangUp));
        return request.Method == HttpMethods.Get && documents.Find(path) is { } document
            ? (document.Type, document.Content)
            : throw new RefusedException("there is no such document", StatusCodes.Status404NotFound);
    }

    /// <summary>
    /// Reads the only call that passes its parameters in the URL. It requires a header that web pages cannot send.
    /// </summary>
    private ApiRequest ReadRecovery(HttpRequest request)
    {
        if (!request.Headers.ContainsKey("Orbanit-App-Version"))
            throw new RefusedException("this is not for the game");
        var call = JsonFormat.Write(new
        {
            Email = request.Query["email"].ToString(),
            Security = new SessionSecurity(PlayerId: "", SessionId: "", SyncSeq: 0),
        });
        return new ApiRequest(Addresses.RecoveryPath, call, Signature.Of(call, sessionId: "", salt), salt);
    }

    /// <summary>Shortens text from a request, and removes characters that could forge log lines.</summary>
    private static string Quote(string? sent)
    {
        var text = sent ?? "";
        var shown = string.Concat(text.Take(MaxQuoteLength).Select(static sign => char.IsControl(sign) ? '?' : sign));
        return text.Length > MaxQuoteLength ? $"{shown}…" : shown;
    }

    private static async Task<byte[]> ReadBody(HttpRequest request)
    {
        using var body = new MemoryStream();
        await request.Body.CopyToAsync(body, request.HttpContext.RequestAborted);
        return body.ToArray();
    }

    private static async Task Send(HttpResponse response, int status, string type, byte[] content)
    {
        response.StatusCode = status;
        response.ContentType = type;
        response.ContentLength = content.Length;
        await response.Body.WriteAsync(content);
    }

    private async Task SendFile(HttpResponse response, string path)
    {
        await using var file = File.OpenRead(path);
        response.ContentType = "application/octet-stream";
        response.ContentLength = file.Length;
        if (downloads.BytesPerSecond is not { } speed)
        {
            await file.CopyToAsync(response.Body, response.HttpContext.RequestAborted);
            return;
        }
        var chunk = new byte[Math.Max(1, speed / ChunksPerSecond)];
        for (int count; (count = await file.ReadAtLeastAsync(chunk, chunk.Length, throwOnEndOfStream: false)) > 0;)
        {
            await response.Body.WriteAsync(chunk.AsMemory(0, count), response.HttpContext.RequestAborted);
            // Uses real time: the server's clock may stand still while the game waits for the file.
            await Task.Delay(1000 / ChunksPerSecond, response.HttpContext.RequestAborted);
        }
    }

    private static (int Status, string Reason) Explain(Exception fault) => fault switch
    {
        RefusedException refusal => (refusal.Status, refusal.Message),
        BadHttpRequestException refusal => (refusal.StatusCode, refusal.Message),
        // The game offers its player a retry.
        _ when SaveFolder.IsDiskFault(fault) && fault is not FileNotFoundException => (StatusCodes.Status507InsufficientStorage, "nothing can be saved"),
        _ => (StatusCodes.Status500InternalServerError, "the server has a fault"),
    };
}

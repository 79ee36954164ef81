using Marrowick.Protocol;
using Microsoft.AspNetCore.Connections;
using Microsoft.Data.Sqlite;

namespace Marrowick.Server;

/// <summary>Answers HTTP requests of the game. All others are refused, with one line in the log.</summary>
internal sealed class RequestHandler(Documents documents, Dispatcher dispatcher, string salt, ILogger log)
{
    public const int LargestBody = 256 * 1024;

    /// <summary>"/api"</summary>
    public static readonly string Root = new Uri(ServerAddress.Api).AbsolutePath;

    public async Task Answer(HttpContext http)
    {
        try
        {
            var (type, content) = await FindAnswer(http.Request);
            await Send(http.Response, StatusCodes.Status200OK, type, content);
        }
        catch (Exception fault) when (fault is OperationCanceledException or ConnectionResetException)
        {
            // The game has hung up, or it ends.
        }
        catch (Exception fault)
        {
            var (status, reason) = Explain(fault);
            if (status < StatusCodes.Status500InternalServerError)
                log.LogWarning("Refused {Path}: {Status}, {Reason}", http.Request.Path, status, reason);
            else
                log.LogError(fault, "{Path} has failed", http.Request.Path);
            var content = JsonFormat.Write(new { Success = false, DebugMessage = reason });
            await Send(http.Response, status, "application/json", content);
        }
    }

    private async Task<(string Type, byte[] Content)> FindAnswer(HttpRequest request)
    {
        // Web pages have no business here, not even those that found a name for this machine.
        if (request.Host.Host != ServerAddress.Host || request.Headers.Origin.Count > 0)
            throw new RefusedException("this is not for the game");
        if (!request.Path.StartsWithSegments(Root, out var rest))
            throw new RefusedException("there is nothing here", StatusCodes.Status404NotFound);

        // Some paths of the game begin with a slash of their own.
        var path = rest.Value!.TrimStart('/');
        if (request.Method == HttpMethods.Post)
            return ("application/json", dispatcher.Answer(await ReadCall(request, path)));
        return request.Method == HttpMethods.Get && documents.Find(path) is { } document
            ? (document.Type, document.Content)
            : throw new RefusedException("there is no such document", StatusCodes.Status404NotFound);
    }

    private async Task<ApiRequest> ReadCall(HttpRequest request, string path)
    {
        using var body = new MemoryStream();
        await request.Body.CopyToAsync(body, request.HttpContext.RequestAborted);
        return new ApiRequest(path, body.ToArray(), request.Headers["hash"].ToString(), salt);
    }

    private static async Task Send(HttpResponse response, int status, string type, byte[] content)
    {
        response.StatusCode = status;
        response.ContentType = type;
        response.ContentLength = content.Length;
        await response.Body.WriteAsync(content);
    }

    private static (int Status, string Reason) Explain(Exception fault) => fault switch
    {
        RefusedException refusal => (refusal.Status, refusal.Message),
        BadHttpRequestException refusal => (refusal.StatusCode, refusal.Message),
        // The game lets its player try again.
        SqliteException => (StatusCodes.Status507InsufficientStorage, "nothing can be saved"),
        _ => (StatusCodes.Status500InternalServerError, "the server has a fault"),
    };
}

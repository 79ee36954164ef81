using Marrowick.Protocol;
using Microsoft.AspNetCore.Connections;
using Microsoft.Data.Sqlite;

namespace Marrowick.Server;

/// <summary>Lets in what comes from the game in the right form. All else is logged in one line and sent away.</summary>
internal sealed class Border(Documents documents, Calls calls, string salt, ILogger log)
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
            // Whoever asked has hung up, or the game ends.
        }
        catch (Exception fault)
        {
            var (status, reason) = Explain(fault);
            if (status < StatusCodes.Status500InternalServerError)
                log.LogWarning("Refused {Path}: {Status}, {Reason}", http.Request.Path, status, reason);
            else
                log.LogError(fault, "{Path} has failed", http.Request.Path);
            var content = JsonForm.Write(new Answer { ["success"] = false, ["debugMessage"] = reason });
            await Send(http.Response, status, "application/json", content);
        }
    }

    private async Task<(string Type, byte[] Content)> FindAnswer(HttpRequest request)
    {
        // Web pages have no business here, not even those that found a name for this machine.
        if (request.Host.Host != ServerAddress.Host || request.Headers.Origin.Count > 0)
            throw new BorderException(StatusCodes.Status400BadRequest, "this is not for the game");
        if (!request.Path.StartsWithSegments(Root, out var rest))
            throw new BorderException(StatusCodes.Status404NotFound, "there is nothing here");

        // Some paths of the game begin with a slash of their own.
        var path = rest.Value!.TrimStart('/');
        if (request.Method == HttpMethods.Post)
            return ("application/json", calls.Answer(await ReadCall(request, path)));
        return request.Method == HttpMethods.Get && documents.Find(path) is { } document
            ? (document.Type, document.Content)
            : throw new BorderException(StatusCodes.Status404NotFound, "there is no such document");
    }

    private async Task<ApiCall> ReadCall(HttpRequest request, string path)
    {
        using var body = new MemoryStream();
        await request.Body.CopyToAsync(body, request.HttpContext.RequestAborted);
        return new ApiCall(path, body.ToArray(), request.Headers["hash"].ToString(), salt);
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
        BorderException refusal => (refusal.Status, refusal.Message),
        RefusedException => (StatusCodes.Status400BadRequest, fault.Message),
        BadHttpRequestException refusal => (refusal.StatusCode, refusal.Message),
        // The game lets its player try again.
        SqliteException => (StatusCodes.Status507InsufficientStorage, "nothing can be saved"),
        _ => (StatusCodes.Status500InternalServerError, "the server has a fault"),
    };
}

using System.Globalization;
using System.Text.Json;
using Google.FlatBuffers;
using Marrowick.Protocol;
using Marrowick.Protocol.AppProtos;
using Marrowick.Protocol.Flat;
using ProtoBuf;

namespace Marrowick.Server;

/// <summary>
/// Converts the first call of a session between its binary formats and JSON. The binary formats have no session, so
/// their signature cannot be checked; the answer is the same for all players.
/// </summary>
internal static class BinaryGreeting
{
    private const string Protobuf = "application/x-protobuf";
    private const string Flat = "application/octet-stream";

    public static bool Understands(string path, string? type) =>
        path == SessionCalls.GreetPath && type is Protobuf or Flat;

    /// <exception cref="RefusedException">The body is malformed.</exception>
    public static ApiRequest Read(string type, byte[] body, string salt)
    {
        var locale = ReadLocale(type, body);
        var call = JsonFormat.Write(new
        {
            Language = locale[..Math.Min(2, locale.Length)],
            Security = new SessionSecurity(PlayerId: "", SessionId: "", SyncSeq: 0),
        });
        return new ApiRequest(SessionCalls.GreetPath, call, Signature.Of(call, sessionId: "", salt), salt);
    }

    /// <param name="json">Answer to the call as JSON.</param>
    public static byte[] Write(string type, byte[] json)
    {
        var answer = JsonSerializer.Deserialize<Greeting>(json, JsonFormat.Options)!;
        if (type == Flat)
        {
            return FlatInitResponse.Write(
                answer.BaseAssetUrl,
                answer.StaticDataUrl,
                answer.CurrentStaticDataVersion,
                answer.LocaleFile,
                int.Parse(answer.LocaleFileVersion, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture),
                answer.ServerTime);
        }
        using var stream = new MemoryStream();
        Serializer.Serialize(stream, new InitResponse
        {
            baseAssetUrl = answer.BaseAssetUrl,
            staticDataUrl = answer.StaticDataUrl,
            currentStaticDataVersion = answer.CurrentStaticDataVersion,
            serverTime = answer.ServerTime,
        });
        return stream.ToArray();
    }

    private static string ReadLocale(string type, byte[] body)
    {
        try
        {
            if (type == Flat)
                return FlatInitRequest.GetRootAsFlatInitRequest(new ByteBuffer(body)).Language ?? "";
            using var stream = new MemoryStream(body);
            return Serializer.Deserialize<InitRequest>(stream).language;
        }
        catch (Exception)
        {
            // The libraries throw many types of exceptions for malformed data.
            throw new RefusedException("the body is malformed");
        }
    }

    private sealed record Greeting(
        string BaseAssetUrl,
        string StaticDataUrl,
        int CurrentStaticDataVersion,
        string LocaleFile,
        string LocaleFileVersion,
        long ServerTime);
}

/*
 * Describes the client to the server, either for a full init or, with isSync, for a time
 * synchronisation at another path that may fail silently. The constructor stores each value twice:
 * in RequestParams under its JSON name, and in a property from which the two binary serializers
 * build their own messages. A new value therefore has to be added in each format that should carry
 * it.
 */
using Google.FlatBuffers;
using Marrowick.Protocol.AppProtos;
using Marrowick.Protocol.Flat;
using ProtoBuf;

namespace Marrowick.Game;

/// <summary>First request of every start. Needs no session.</summary>
public sealed class InitRequest : HttpRequest
{
    /// <summary>
    /// Sent for a null locale or one shorter than two characters: "e" becomes "xx", while "en"
    /// stays "en".
    /// </summary>
    private const string UnknownLanguage = "xx";

    /// <summary>The binary format requires session values, so these are placeholders.</summary>
    private static readonly PayloadSecurity s_NoSession = new() { playerId = "1", sessionId = "none" };

    /// <param name="deviceModel">Kind of client, not the machine.</param>
    /// <param name="isSync">Only synchronises the time, silently.</param>
    public InitRequest(
        string appVersion,
        string locale,
        string deviceModel,
        string platform,
        SuccessHandler? onSuccess,
        FailureHandler? onFailure,
        bool isSync,
        PayloadFormat payloadFormat = PayloadFormat.kJson)
        : base(
            HttpMethod.kPost,
            isSync ? "game/timesync" : "game/init",
            canFailSilently: isSync,
            onSuccess,
            onFailure,
            typeof(InitResponse),
            payloadFormat)
    {
        AppVersion = appVersion;
        Locale = locale;
        DeviceModel = deviceModel;
        Platform = platform;
        RequestParams["appVersion"] = appVersion;
        // Only this form is shortened: for "pt-BR" it holds "pt", while both binary formats send
        // the full Locale.
        RequestParams["language"] = GetLanguageString(locale);
        RequestParams["deviceModel"] = deviceModel;
        RequestParams["platform"] = platform;
    }

    public string AppVersion { get; }

    /// <summary>Language selected by the player.</summary>
    public string Locale { get; }

    public string DeviceModel { get; }

    public string Platform { get; }

    /// <summary>Returns "pt" for "pt-BR".</summary>
    public static string GetLanguageString(string? locale) =>
        locale is { Length: >= 2 } ? locale[..2] : UnknownLanguage;

    public override byte[] SerializeProtobuf()
    {
        using var stream = new MemoryStream();
        Serializer.Serialize(stream, new Protocol.AppProtos.InitRequest
        {
            security = s_NoSession,
            language = Locale,
            deviceModel = DeviceModel,
            platform = ClientPlatform.ios,
        });
        return stream.ToArray();
    }

    public override byte[] SerializeFlatbuffer()
    {
        // 128 is only the initial size in bytes; the builder grows when needed.
        var builder = new FlatBufferBuilder(128);
        // Strings must be created before the table is started, as FlatBuffers does not allow
        // nesting them; the table stores only their offsets.
        var deviceModel = builder.CreateString(DeviceModel);
        var language = builder.CreateString(Locale);
        FlatInitRequest.StartFlatInitRequest(builder);
        FlatInitRequest.AddDeviceModel(builder, deviceModel);
        FlatInitRequest.AddLanguage(builder, language);
        // The comparison is exact: each value other than "ios" is sent as android.
        FlatInitRequest.AddPlatform(builder, Platform == "ios" ? FlatClientPlatform.ios : FlatClientPlatform.android);
        // EndFlatInitRequest yields the table's offset, which the outer call makes the root of the
        // buffer.
        FlatInitRequest.FinishFlatInitRequestBuffer(builder, FlatInitRequest.EndFlatInitRequest(builder));
        // Copies just the finished part, without the builder's unused space.
        return builder.SizedByteArray();
    }
}

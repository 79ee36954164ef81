/*
 * Turns the answer to an InitRequest into an InitInfo, whichever format it came in. JSON is read
 * in ParseResponse; the two binary readers pass their fields to InitBinary, which rebuilds them as
 * a dictionary with the keys that InitInfo reads and hands it to the inherited Init. That
 * dictionary sets the inactivity timeout to 60 minutes, whereas InitInfo falls back to 15 when the
 * key is absent, and it has no entry for shippedAssets.
 */
using System.Globalization;
using Google.FlatBuffers;
using Marrowick.Protocol.Flat;
using ProtoBuf;

namespace Marrowick.Game;

public sealed class InitResponse : BaseSuccessResponse
{
    /// <summary>Set when the request was successful.</summary>
    public InitInfo InitInfo { get; private set; } = null!;

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        // A failed answer need not contain the fields that InitInfo reads, so InitInfo stays null
        // and must not be used then.
        if (WasSuccessful)
            InitInfo = InitInfo.Parse(parser);
    }

    public override void InitProto(HttpRequest request, byte[] bytes)
    {
        using var stream = new MemoryStream(bytes);
        var answer = Serializer.Deserialize<Protocol.AppProtos.InitResponse>(stream);
        // The locale file and its version are fixed texts here, whereas InitFlat takes both from
        // the answer.
        InitBinary(
            request,
            answer.baseApiUrlOverride,
            answer.baseAssetUrl,
            answer.staticDataUrl,
            answer.currentStaticDataVersion,
            "NOT_YET_DEFINED",
            "99",
            answer.serverTime);
    }

    public override void InitFlat(HttpRequest request, byte[] bytes)
    {
        var answer = FlatInitResponse.GetRootAsFlatInitResponse(new ByteBuffer(bytes));
        // The version is formatted with the invariant culture, so the device's regional settings
        // cannot change the text.
        InitBinary(
            request,
            answer.BaseApiUrlOverride,
            answer.BaseAssetUrl,
            answer.StaticDataUrl,
            answer.CurrentStaticDataVersion,
            answer.LocaleFile,
            answer.LocaleFileVersion.ToString(CultureInfo.InvariantCulture),
            answer.ServerTime);
        // Keeps the FlatBuffers object too, which reads its fields from the bytes on demand.
        flatbufferObject = answer;
    }

    /// <summary>
    /// Parses a binary response, which is only sent on success and lacks the general server information.
    /// </summary>
    private void InitBinary(
        HttpRequest request,
        string? baseApiUrlOverride,
        string? baseAssetUrl,
        string? staticDataUrl,
        long currentStaticDataVersion,
        string? localeFile,
        string localeFileVersion,
        long serverTime) =>
        Init(request, new Dictionary<string, object?>
        {
            ["success"] = true,
            ["serverVersion"] = "0.0.0",
            ["baseApiUrlOverride"] = baseApiUrlOverride ?? "",
            ["baseAssetUrl"] = baseAssetUrl ?? "",
            ["staticDataUrl"] = staticDataUrl ?? "",
            ["currentStaticDataVersion"] = currentStaticDataVersion,
            ["localeFile"] = localeFile ?? "",
            ["localeFileVersion"] = localeFileVersion,
            ["serverTime"] = serverTime,
            ["assetVersion"] = "",
            ["inactivityTimeoutMinutes"] = 60L,
        });
}

/*
 * Carries the init answer in numbered fields; a member without a number stays out of the message.
 * Unlike FlatInitResponse, it therefore transmits no locale file.
 */
using System.ComponentModel;
using ProtoBuf;

namespace Marrowick.Protocol.AppProtos;

/// <summary>Response to <see cref="InitRequest"/>.</summary>
[ProtoContract]
public sealed class InitResponse : Extensible
{
    /// <summary>
    /// Values equal to the declared default are omitted, and the initializer restores them on
    /// reading, so both must agree.
    /// </summary>
    [ProtoMember(4), DefaultValue("")]
    public string baseApiUrlOverride { get; set; } = "";

    [ProtoMember(5), DefaultValue("")]
    public string baseAssetUrl { get; set; } = "";

    [ProtoMember(6), DefaultValue("")]
    public string staticDataUrl { get; set; } = "";

    [ProtoMember(7), DefaultValue(0)]
    public int currentStaticDataVersion { get; set; }

    /// <summary>Unix time in milliseconds.</summary>
    [ProtoMember(10), DefaultValue(0L)]
    public long serverTime { get; set; }

    /// <summary>Not sent.</summary>
    public string debugMessage { get; set; } = "";

    /// <summary>Not sent.</summary>
    public string localeFile { get; set; } = "";
}

/*
 * Carries the same language, model and platform as FlatInitRequest, plus the player's security
 * data. Field numbers identify the members on the wire, and Extensible keeps fields with unknown
 * numbers, such as 2.
 */
using System.ComponentModel;
using ProtoBuf;

namespace Marrowick.Protocol.AppProtos;

/// <summary>The first request of each start, in Protocol Buffers format.</summary>
[ProtoContract]
public sealed class InitRequest : Extensible
{
    [ProtoMember(1)]
    public PayloadSecurity? security { get; set; }

    [ProtoMember(3), DefaultValue("")]
    public string language { get; set; } = "";

    [ProtoMember(4), DefaultValue("")]
    public string deviceModel { get; set; } = "";

    /// <summary>
    /// The enum has no zero, so the default is named explicitly.
    /// </summary>
    [ProtoMember(5), DefaultValue(ClientPlatform.ios)]
    public ClientPlatform platform { get; set; } = ClientPlatform.ios;

    /// <summary>Not sent.</summary>
    public string clientVersion { get; set; } = "";
}

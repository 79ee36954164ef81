/*
 * Identifies player, session and position in the sequence of calls; travels inside InitRequest as
 * its field 1, which may be null.
 */
using System.ComponentModel;
using ProtoBuf;

namespace Marrowick.Protocol.AppProtos;

[ProtoContract]
public sealed class PayloadSecurity : Extensible
{
    [ProtoMember(1), DefaultValue("")]
    public string playerId { get; set; } = "";

    [ProtoMember(2), DefaultValue("")]
    public string sessionId { get; set; } = "";

    [ProtoMember(3), DefaultValue(0L)]
    public long syncSeq { get; set; }
}

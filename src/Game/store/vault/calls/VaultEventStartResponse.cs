/*
 * Reads the started vault from "vaultEventUpdate" after the base class has parsed its own part.
 */
namespace Marrowick.Game;

public sealed class VaultEventStartResponse : BaseSuccessResponse
{
    public VaultEventProgressUpdate? VaultEventUpdate { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        VaultEventUpdate = parser.GetParsedObject("vaultEventUpdate", VaultEventProgressUpdate.Parse);
    }
}
